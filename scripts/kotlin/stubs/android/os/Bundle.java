package android.os;

public class Bundle {
  public java.util.Set<String> keySet() { return null; }

  public String getString(String key) { return null; }
}
