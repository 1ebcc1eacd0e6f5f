// What the journeys need: packages, a browser, and the app as its sources are now.
import { installBrowser } from './browser.mjs';
import { build, install } from './setup.mjs';

install();
installBrowser();
build();
