package android.content;

public class Intent {
  public Intent(String action) {}

  public Intent setPackage(String packageName) { return this; }

  public Intent putExtra(String name, String value) { return this; }

  public android.os.Bundle getExtras() { return null; }
}
