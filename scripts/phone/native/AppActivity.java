package PACKAGE;

import android.os.Bundle;
import androidx.activity.EdgeToEdge;
import com.getcapacitor.BridgeActivity;

/** What the app needs of its window. MainActivity extends it and is free for the park's own plugins. */
public class AppActivity extends BridgeActivity {
    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        // Not before: it builds the window, which would keep the title bar of the launch theme.
        EdgeToEdge.enable(this);
    }
}
