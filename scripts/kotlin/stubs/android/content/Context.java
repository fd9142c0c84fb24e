package android.content;

public abstract class Context {
  public java.io.File getCacheDir() { return null; }

  public android.content.pm.PackageManager getPackageManager() { return null; }
}
