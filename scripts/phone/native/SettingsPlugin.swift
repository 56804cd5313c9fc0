import Capacitor
import UIKit

/// Opens the app's page in the system's settings. The plugin that does so on Android cannot be used on iOS: it contains
/// private addresses, and the App Store refuses such apps.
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
