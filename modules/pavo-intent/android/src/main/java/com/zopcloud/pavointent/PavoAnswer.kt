package com.zopcloud.pavointent

import android.app.Activity
import android.content.Intent
import org.json.JSONArray
import org.json.JSONException
import org.json.JSONObject

/** Converts the payment application's activity result to the record that JavaScript expects. */
internal fun toAnswer(resultCode: Int, result: Intent?): Map<String, Any?> {
  val data = readData(result)
  // A cancelled intent may carry only a copy of the request, so without "HasError" the result code decides.
  val hasError = data?.get("HasError") as? Boolean
  val success = if (hasError == null) resultCode == Activity.RESULT_OK else !hasError
  val message = listOf(data?.get("Message"), data?.get("ErrorMessage")).find { it is String && it.isNotEmpty() }
  return mapOf(
    "success" to success,
    "data" to data,
    "error" to if (success) null else message ?: "Pavo uygulaması işlemi tamamlamadı",
    "errorCode" to data?.get("ErrorCode")
  )
}

/** The response is JSON in one of the extras. Another extra may repeat the request. */
private fun readData(result: Intent?): Map<String, Any?>? {
  val records = readTexts(result).mapNotNull(::parseRecord)
  return records.find { "HasError" in it } ?: records.firstOrNull()
}

private fun readTexts(result: Intent?): List<String> =
  try {
    val extras = result?.extras
    extras?.keySet()?.mapNotNull { key -> extras.getString(key) }.orEmpty()
  } catch (error: RuntimeException) {
    // Reading extras throws if they contain an object whose class exists only in the other application.
    emptyList()
  }

private fun parseRecord(text: String): Map<String, Any?>? =
  try {
    toRecord(JSONObject(text))
  } catch (error: JSONException) {
    null
  }

private fun toRecord(json: JSONObject): Map<String, Any?> =
  json.keys().asSequence().associateWith { key -> toValue(json.get(key)) }

private fun toValue(json: Any): Any? = when (json) {
  JSONObject.NULL -> null
  is JSONObject -> toRecord(json)
  is JSONArray -> List(json.length()) { index -> toValue(json.get(index)) }
  else -> json
}
