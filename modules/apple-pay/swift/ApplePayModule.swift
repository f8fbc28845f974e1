import ExpoModulesCore
import PassKit

struct Purchase: Record {
  @Field var merchantIdentifier = ""
  @Field var merchantName = ""
  @Field var countryCode = ""
  @Field var currencyCode = ""
  /// In minor units, to avoid rounding errors.
  @Field var amount = 0
  /// The address of the payment service that accepts the token for this order.
  @Field var address = ""
}

/// Sends the token of an authorized payment, and answers whether it was accepted. The sheet shows this to the buyer.
private typealias TokenHandler = (_ token: String, _ answer: @escaping (Bool) -> Void) -> Void

public class ApplePayModule: Module {
  /// Kept here while the sheet is open, since the system doesn't retain them.
  private var openPayment: (controller: PKPaymentAuthorizationController, sheet: Sheet)?

  public func definition() -> ModuleDefinition {
    Name("ApplePay")

    Function("isSupported") { PKPaymentAuthorizationController.canMakePayments() }

    AsyncFunction("pay") { (purchase: Purchase, promise: Promise) in
      guard let address = URL(string: purchase.address) else { return promise.resolve("Error") }
      self.show(purchase, handleToken: { token, answer in deliver(token, to: address, answer) }) { status in
        promise.resolve(status)
      }
    }
    .runOnQueue(.main)

    // For payment services that get the token together with the order.
    AsyncFunction("agree") { (purchase: Purchase, promise: Promise) in
      var acceptedToken = ""
      let handleToken: TokenHandler = { token, answer in
        acceptedToken = token
        answer(true)
      }
      self.show(purchase, handleToken: handleToken) { status in
        promise.resolve(["status": status, "token": acceptedToken])
      }
    }
    .runOnQueue(.main)
  }

  private func show(_ purchase: Purchase, handleToken: @escaping TokenHandler, onEnd: @escaping (String) -> Void) {
    let request = PKPaymentRequest()
    request.merchantIdentifier = purchase.merchantIdentifier
    request.countryCode = purchase.countryCode
    request.currencyCode = purchase.currencyCode
    request.supportedNetworks = [.visa, .masterCard, .amex, .mada]
    request.merchantCapabilities = .threeDSecure
    let amount = NSDecimalNumber(value: purchase.amount).multiplying(byPowerOf10: -2)
    request.paymentSummaryItems = [PKPaymentSummaryItem(label: purchase.merchantName, amount: amount)]

    let sheet = Sheet(handleToken: handleToken) { [weak self] status in
      self?.openPayment = nil
      onEnd(status)
    }
    let controller = PKPaymentAuthorizationController(paymentRequest: request)
    controller.delegate = sheet
    openPayment = (controller, sheet)
    controller.present { isShown in
      if !isShown { sheet.end("Error") }
    }
  }
}

/// Sends the token to the payment service, which charges the card.
private func deliver(_ token: String, to address: URL, _ answer: @escaping (Bool) -> Void) {
  var request = URLRequest(url: address)
  request.httpMethod = "POST"
  request.setValue("application/json", forHTTPHeaderField: "Content-Type")
  request.httpBody = try? JSONSerialization.data(withJSONObject: ["token": token])
  URLSession.shared.dataTask(with: request) { _, response, _ in
    let code = (response as? HTTPURLResponse)?.statusCode ?? 0
    DispatchQueue.main.async { answer((200..<300).contains(code)) }
  }.resume()
}

/// The sheet of one payment. It stays open until a token is accepted, so that the buyer can try another card.
private final class Sheet: NSObject, PKPaymentAuthorizationControllerDelegate {
  private let handleToken: TokenHandler
  private let onEnd: (String) -> Void
  private var status = "Aborted"

  init(handleToken: @escaping TokenHandler, onEnd: @escaping (String) -> Void) {
    self.handleToken = handleToken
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
    handleToken(payment.token.paymentData.base64EncodedString()) { isAccepted in
      self.status = isAccepted ? "Success" : "Failed"
      completion(PKPaymentAuthorizationResult(status: isAccepted ? .success : .failure, errors: nil))
    }
  }

  func paymentAuthorizationControllerDidFinish(_ controller: PKPaymentAuthorizationController) {
    controller.dismiss { self.end(self.status) }
  }
}
