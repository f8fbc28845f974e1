import ExpoModulesCore
import Security

/// iOS exports the key without a header. This one describes an RSA key with 2048 bits, like the header on Android.
private let keyFrame = Data([
  0x30, 0x82, 0x01, 0x22, 0x30, 0x0d, 0x06, 0x09, 0x2a, 0x86, 0x48, 0x86,
  0xf7, 0x0d, 0x01, 0x01, 0x01, 0x05, 0x00, 0x03, 0x82, 0x01, 0x0f, 0x00,
])

public class DeviceSignatureModule: Module {
  public func definition() -> ModuleDefinition {
    Name("DeviceSignature")

    // Each signature has its own key pair. The private key never leaves this function.
    AsyncFunction("sign") { (text: String) throws -> [String: String] in
      let attributes: [CFString: Any] = [kSecAttrKeyType: kSecAttrKeyTypeRSA, kSecAttrKeySizeInBits: 2048]
      guard
        let privateKey = SecKeyCreateRandomKey(attributes as CFDictionary, nil),
        let publicKey = SecKeyCopyPublicKey(privateKey),
        let exported = SecKeyCopyExternalRepresentation(publicKey, nil) as Data?,
        let signature = SecKeyCreateSignature(
          privateKey, .rsaSignatureMessagePKCS1v15SHA256, Data(text.utf8) as CFData, nil) as Data?
      else {
        throw Exception(name: "SignatureFailed", description: "The phone could not make a key pair")
      }
      return [
        "publicKey": (keyFrame + exported).base64EncodedString(),
        "signature": signature.base64EncodedString(),
      ]
    }
  }
}
