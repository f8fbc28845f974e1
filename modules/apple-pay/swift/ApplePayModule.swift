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

/// What becomes of a token that the person has agreed to: whether the sheet may say that it went well.
private typealias Take = (_ token: String, _ answer: @escaping (Bool) -> Void) -> Void

public class ApplePayModule: Module {
  /// The system keeps no hold on them while the sheet is open.
  private var shown: (controller: PKPaymentAuthorizationController, sheet: Sheet)?

  public func definition() -> ModuleDefinition {
    Name("ApplePay")

    Function("isSupported") { PKPaymentAuthorizationController.canMakePayments() }

    AsyncFunction("pay") { (purchase: Purchase, promise: Promise) in
      guard let address = URL(string: purchase.address) else { return promise.resolve("Error") }
      self.show(purchase, take: { token, answer in deliver(token, to: address, answer) }) { status in
        promise.resolve(status)
      }
    }
    .runOnQueue(.main)

    // For a payment service that wants the token with the order itself.
    AsyncFunction("agree") { (purchase: Purchase, promise: Promise) in
      var agreed = ""
      let take: Take = { token, answer in
        agreed = token
        answer(true)
      }
      self.show(purchase, take: take) { status in
        promise.resolve(["status": status, "token": agreed])
      }
    }
    .runOnQueue(.main)
  }

  private func show(_ purchase: Purchase, take: @escaping Take, onEnd: @escaping (String) -> Void) {
    let request = PKPaymentRequest()
    request.merchantIdentifier = purchase.merchantIdentifier
    request.countryCode = purchase.countryCode
    request.currencyCode = purchase.currencyCode
    request.supportedNetworks = [.visa, .masterCard, .amex, .mada]
    request.merchantCapabilities = .threeDSecure
    let amount = NSDecimalNumber(value: purchase.amount).multiplying(byPowerOf10: -2)
    request.paymentSummaryItems = [PKPaymentSummaryItem(label: purchase.merchantName, amount: amount)]

    let sheet = Sheet(take: take) { [weak self] status in
      self?.shown = nil
      onEnd(status)
    }
    let controller = PKPaymentAuthorizationController(paymentRequest: request)
    controller.delegate = sheet
    shown = (controller, sheet)
    controller.present { isShown in
      if !isShown { sheet.end("Error") }
    }
  }
}

/// Hands the token to the payment service, which takes the money.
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

/// One payment. It stays open until its token was taken, and can be tried again with another card.
private final class Sheet: NSObject, PKPaymentAuthorizationControllerDelegate {
  private let take: Take
  private let onEnd: (String) -> Void
  private var status = "Aborted"

  init(take: @escaping Take, onEnd: @escaping (String) -> Void) {
    self.take = take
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
    take(payment.token.paymentData.base64EncodedString()) { isTaken in
      self.status = isTaken ? "Success" : "Failed"
      completion(PKPaymentAuthorizationResult(status: isTaken ? .success : .failure, errors: nil))
    }
  }

  func paymentAuthorizationControllerDidFinish(_ controller: PKPaymentAuthorizationController) {
    controller.dismiss { self.end(self.status) }
  }
}
