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

/** What the app needs of its window. MainActivity extends it and is free for the park's own plugins. */
public class AppActivity extends BridgeActivity {
    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        // Not before: it builds the window, which would keep the title bar of the launch theme.
        EdgeToEdge.enable(this);
    }

    @Override
    protected void load() {
        super.load();
        WebView pages = getBridge().getWebView();
        pages.setWebChromeClient(new NewWindows(getBridge()));
        pages.getSettings().setSupportMultipleWindows(true);
    }

    /** A tapped link of a framed page that wants a window of its own opens outside the app; it would do nothing. */
    private static class NewWindows extends BridgeWebChromeClient {
        private final Bridge bridge;

        NewWindows(Bridge bridge) {
            super(bridge);
            this.bridge = bridge;
        }

        @Override
        public boolean onCreateWindow(WebView opener, boolean isDialog, boolean isTapped, Message answer) {
            if (!isTapped) return false;
            // Only a window is told the address.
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
