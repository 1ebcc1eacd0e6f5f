interface Config {
  appId: string;
  appName: string;
  webDir: string;
  plugins: Record<string, object>;
}

const config: Config = {
  appId: 'app.talent.phone',
  appName: 'Zorma',
  webDir: 'dist/app',
  plugins: {
    // Requests leave through the phone's own client: no limits of a browser on servers or headers.
    CapacitorHttp: { enabled: true },
    SplashScreen: { launchAutoHide: false },
    PushNotifications: { presentationOptions: [] },
  },
};

export default config;
