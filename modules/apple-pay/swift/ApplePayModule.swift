import ExpoModulesCore
import PassKit

struct Purchase: Record {
  @Field var merchantIdentifier = ""
  @Field var merchantName = ""
  @Field var countryCode = ""
  @Field var currencyCode = ""
  /// In minor units, so that no cent is lost on the way.
  @Field var amount = 0
  /// Where the payment service takes the token for this order.
  @Field var address = ""
}

public class ApplePayModule: Module {
  /// The system keeps no hold on them while the sheet is open.
  private var shown: (controller: PKPaymentAuthorizationController, sheet: Sheet)?

  public func definition() -> ModuleDefinition {
    Name("ApplePay")

    Function("isSupported") { PKPaymentAuthorizationController.canMakePayments() }

    AsyncFunction("pay") { (purchase: Purchase, promise: Promise) in
      guard let address = URL(string: purchase.address) else { return promise.resolve("Error") }
      let request = PKPaymentRequest()
      request.merchantIdentifier = purchase.merchantIdentifier
      request.countryCode = purchase.countryCode
      request.currencyCode = purchase.currencyCode
      request.supportedNetworks = [.visa, .masterCard, .amex, .mada]
      request.merchantCapabilities = .threeDSecure
      let amount = NSDecimalNumber(value: purchase.amount).multiplying(byPowerOf10: -2)
      request.paymentSummaryItems = [PKPaymentSummaryItem(label: purchase.merchantName, amount: amount)]

      let sheet = Sheet(address: address) { [weak self] status in
        self?.shown = nil
        promise.resolve(status)
      }
      let controller = PKPaymentAuthorizationController(paymentRequest: request)
      controller.delegate = sheet
      self.shown = (controller, sheet)
      controller.present { isShown in
        if !isShown { sheet.end("Error") }
      }
    }
    .runOnQueue(.main)
  }
}

/// One payment. It stays open until the payment service has answered, and can be tried again with another card.
private final class Sheet: NSObject, PKPaymentAuthorizationControllerDelegate {
  private let address: URL
  private let onEnd: (String) -> Void
  private var status = "Aborted"

  init(address: URL, onEnd: @escaping (String) -> Void) {
    self.address = address
    self.onEnd = onEnd
  }

  func end(_ status: String) {
    DispatchQueue.main.async { self.onEnd(status) }
  }

  func paymentAuthorizationController(
    _ controller: PKPaymentAuthorizationController,
    didAuthorizePayment payment: PKPayment,
    handler completion: @escaping (PKPaymentAuthorizationResult) -> Void
  ) {
    var request = URLRequest(url: address)
    request.httpMethod = "POST"
    request.setValue("application/json", forHTTPHeaderField: "Content-Type")
    let body = ["token": payment.token.paymentData.base64EncodedString()]
    request.httpBody = try? JSONSerialization.data(withJSONObject: body)
    URLSession.shared.dataTask(with: request) { _, response, _ in
      let code = (response as? HTTPURLResponse)?.statusCode ?? 0
      let isPaid = (200..<300).contains(code)
      DispatchQueue.main.async {
        self.status = isPaid ? "Success" : "Failed"
        completion(PKPaymentAuthorizationResult(status: isPaid ? .success : .failure, errors: nil))
      }
    }.resume()
  }

  func paymentAuthorizationControllerDidFinish(_ controller: PKPaymentAuthorizationController) {
    controller.dismiss { self.end(self.status) }
  }
}
