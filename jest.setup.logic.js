globalThis.XMLHttpRequest = require('./tools/testing/NodeXhr').NodeXhr;
