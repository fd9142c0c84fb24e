const { withAppBuildGradle } = require('expo/config-plugins');

// Gradle reads the settings when it runs, so no password is written to the generated project.
const SIGNING = `
// Release signing, added by plugins/withReleaseSigning.js
def missingSigningSettings = [
    'ANDROID_KEYSTORE_FILE', 'ANDROID_KEYSTORE_PASSWORD', 'ANDROID_KEY_ALIAS', 'ANDROID_KEY_PASSWORD'
].findAll { !System.getenv(it) }

android {
    signingConfigs {
        release {
            if (missingSigningSettings.isEmpty()) {
                storeFile rootDir.parentFile.toPath().resolve(System.getenv('ANDROID_KEYSTORE_FILE')).toFile()
                storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
                keyAlias System.getenv('ANDROID_KEY_ALIAS')
                keyPassword System.getenv('ANDROID_KEY_PASSWORD')
            }
        }
    }
    buildTypes.release.signingConfig = signingConfigs.release
}

gradle.taskGraph.whenReady { graph ->
    def signsRelease = ['packageRelease', 'signReleaseBundle'].any { graph.hasTask("\${project.path}:$it".toString()) }
    if (signsRelease && !missingSigningSettings.isEmpty()) {
        throw new GradleException(
            "Cannot sign the release build. Set these environment variables: \${missingSigningSettings.join(', ')}"
        )
    }
}
`;

/** Signs release builds with the deployment's keystore instead of the template's public debug key. */
module.exports = (config) =>
  withAppBuildGradle(config, (gradle) => {
    if (!gradle.modResults.contents.includes(SIGNING)) gradle.modResults.contents += SIGNING;
    return gradle;
  });
