import ExpoModulesCore
import Security

public class DeviceSignatureModule: Module {
  public func definition() -> ModuleDefinition {
    Name("DeviceSignature")

    // Each signature has a key pair of its own, whose private half never leaves this function.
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
      return ["publicKey": exported.base64EncodedString(), "signature": signature.base64EncodedString()]
    }
  }
}
