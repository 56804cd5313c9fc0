package cn.kestrine.plus;

import android.os.Bundle;
import androidx.activity.EdgeToEdge;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {
    @Override
    public void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        // Not before: it builds the window, which would keep the title bar of the launch theme.
        EdgeToEdge.enable(this);
    }
}
