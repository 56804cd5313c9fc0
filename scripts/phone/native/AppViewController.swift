import Capacitor
import WebKit

/// The window of the app. The park's own plugins are registered by a subclass that `SceneDelegate` opens in its place.
class AppViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(QuitPlugin())
        bridge?.registerPluginInstance(SettingsPlugin())
        if let shell = (bridge as? CapacitorBridge)?.webViewDelegationHandler {
            shell.contentController.removeScriptMessageHandler(forName: "bridge")
            shell.contentController.add(MainFrameMessages(to: shell), name: "bridge")
        }
    }
}

/// The shell listens to every frame, also to those that show outside pages: only the app's own may call its plugins.
class MainFrameMessages: NSObject, WKScriptMessageHandler {
    private weak var shell: WKScriptMessageHandler?

    init(to shell: WKScriptMessageHandler) {
        self.shell = shell
        super.init()
    }

    func userContentController(_ userContentController: WKUserContentController, didReceive message: WKScriptMessage) {
        if message.frameInfo.isMainFrame {
            shell?.userContentController(userContentController, didReceive: message)
        }
    }
}
