package com.pellio.devicesignature

import android.util.Base64
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.security.KeyPairGenerator
import java.security.Signature

class DeviceSignatureModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("DeviceSignature")

    // Each signature has its own key pair. The private key never leaves this function.
    AsyncFunction("sign") { text: String ->
      val keys = KeyPairGenerator.getInstance("RSA").apply { initialize(2048) }.generateKeyPair()
      val signature = Signature.getInstance("SHA256withRSA").run {
        initSign(keys.private)
        update(text.toByteArray())
        sign()
      }
      mapOf(
        "publicKey" to Base64.encodeToString(keys.public.encoded, Base64.NO_WRAP),
        "signature" to Base64.encodeToString(signature, Base64.NO_WRAP)
      )
    }
  }
}
