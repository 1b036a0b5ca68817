import { register } from './src/platform/system/scriptHost';
import { App } from './src/app/navigation/App';
import { appName } from './src/app/appName';
import { prepare } from './src/app/navigation/Root';

// Loads the settings and the server's hosts while the first frame is drawn.
prepare().catch(() => {});
register(appName.name, App);
