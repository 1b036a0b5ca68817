import { App } from './src/app/App';
import { appName } from './src/app/appName';
import { register } from './src/platform/scriptHost';

register(appName.name, App);
