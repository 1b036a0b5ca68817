// XMLHttpRequest based on Node's fetch, so that unit tests can send requests to the sandbox.
class NodeXhr {
  upload = {};
  status = 0;
  responseText = '';
  #cancel = new AbortController();
  #headers = {};
  #answer = null;

  open(method, url) {
    this.method = method;
    this.url = url;
  }

  setRequestHeader(name, value) {
    this.#headers[name] = value;
  }

  getAllResponseHeaders() {
    return [...this.#answer.headers].map(([name, value]) => `${name}: ${value}\r\n`).join('');
  }

  abort() {
    this.#cancel.abort();
  }

  async send(body) {
    const { signal } = this.#cancel;
    try {
      const { method, url } = this;
      this.#answer = await fetch(url, { method, headers: this.#headers, body, signal });
      this.status = this.#answer.status;
      this.upload.onprogress?.({ loaded: 1, total: 1 });
      const decoder = new TextDecoder();
      for await (const piece of this.#answer.body ?? []) {
        this.responseText += decoder.decode(piece, { stream: true });
        this.onprogress?.();
      }
    } catch {
      if (signal.aborted) this.onabort?.();
      else this.onerror?.();
      return;
    }
    this.onload?.();
  }
}

module.exports = { NodeXhr };
