process.env.TZ = 'Asia/Shanghai';
globalThis.XMLHttpRequest = require('./tools/testing/NodeXhr').NodeXhr;
