class AppViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(QuitPlugin())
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

/// Declining a forced update ends the app, which no plugin does on iOS.
@objc(QuitPlugin)
public class QuitPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "QuitPlugin"
    public let jsName = "Quit"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "quit", returnType: CAPPluginReturnPromise)
    ]

    @objc func quit(_ call: CAPPluginCall) {
        exit(0)
    }
}
