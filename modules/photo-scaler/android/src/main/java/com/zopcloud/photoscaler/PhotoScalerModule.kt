package com.zopcloud.photoscaler

import android.graphics.Bitmap
import android.graphics.BitmapFactory
import android.net.Uri
import android.util.Base64
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.ByteArrayOutputStream
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

class PhotoScalerModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PhotoScaler")

    AsyncFunction("scale") Coroutine { uri: String, width: Int, height: Int, isPng: Boolean, quality: Int ->
      withContext(Dispatchers.IO) { scale(uri, width, height, isPng, quality) }
    }
  }
}

/** Returns the scaled image as Base64. The picker has already turned the file upright. */
private fun scale(uri: String, width: Int, height: Int, isPng: Boolean, quality: Int): String {
  val path = Uri.parse(uri).path
  val bounds = BitmapFactory.Options().apply { inJustDecodeBounds = true }
  BitmapFactory.decodeFile(path, bounds)

  // Decoding a camera photo at full size can exhaust the memory of a payment terminal.
  val reduced = BitmapFactory.Options().apply { inSampleSize = maxOf(1, bounds.outWidth / width) }
  val source = checkNotNull(BitmapFactory.decodeFile(path, reduced)) { "The image cannot be decoded" }

  val format = if (isPng) Bitmap.CompressFormat.PNG else Bitmap.CompressFormat.JPEG
  val output = ByteArrayOutputStream()
  Bitmap.createScaledBitmap(source, width, height, true).compress(format, quality, output)
  return Base64.encodeToString(output.toByteArray(), Base64.NO_WRAP)
}
