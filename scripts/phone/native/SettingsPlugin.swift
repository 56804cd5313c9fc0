import Capacitor
import UIKit

/// The app's page in the system's settings. The plugin for Android brings private addresses, which stores refuse on iOS.
@objc(SettingsPlugin)
public class SettingsPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "SettingsPlugin"
    public let jsName = "Settings"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "open", returnType: CAPPluginReturnPromise)
    ]

    @objc func open(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            if let settings = URL(string: UIApplication.openSettingsURLString) {
                UIApplication.shared.open(settings)
            }
            call.resolve()
        }
    }
}
