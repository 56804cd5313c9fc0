package PACKAGE;

import android.os.Bundle;
import android.os.Message;
import android.webkit.WebResourceRequest;
import android.webkit.WebView;
import android.webkit.WebViewClient;
import androidx.activity.EdgeToEdge;
import com.getcapacitor.Bridge;
import com.getcapacitor.BridgeActivity;
import com.getcapacitor.BridgeWebChromeClient;

/** The app's window on Android. MainActivity extends this class, so a park can register its own plugins there. */
public class AppActivity extends BridgeActivity {
    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        // Call `enable` only after `super.onCreate` has replaced the launch theme: it builds the window, which would
        // otherwise keep the title bar of that theme.
        EdgeToEdge.enable(this);
    }

    @Override
    protected void load() {
        super.load();
        WebView pages = getBridge().getWebView();
        pages.setWebChromeClient(new NewWindows(getBridge()));
        pages.getSettings().setSupportMultipleWindows(true);
    }

    /**
     * Opens a tapped link outside the app if the link asks for a new window, as those of framed pages may. Without this
     * class, the tap would do nothing.
     */
    private static class NewWindows extends BridgeWebChromeClient {
        private final Bridge bridge;

        NewWindows(Bridge bridge) {
            super(bridge);
            this.bridge = bridge;
        }

        @Override
        public boolean onCreateWindow(WebView opener, boolean isDialog, boolean isTapped, Message answer) {
            if (!isTapped) return false;
            // Android tells the link's address only to a new window, so create one, and destroy it once the address is
            // known.
            WebView window = new WebView(opener.getContext());
            window.setWebViewClient(new WebViewClient() {
                @Override
                public boolean shouldOverrideUrlLoading(WebView view, WebResourceRequest request) {
                    bridge.launchIntent(request.getUrl());
                    opener.post(window::destroy);
                    return true;
                }
            });
            ((WebView.WebViewTransport) answer.obj).setWebView(window);
            answer.sendToTarget();
            return true;
        }
    }
}
