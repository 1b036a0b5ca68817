// The sandbox for the logic tests of one file, with a fresh world for each.
import { type Sandbox, startSandbox } from '../../sandbox/server/server';
import { SandboxControl } from '../../sandbox/SandboxControl';

export function sandboxForTests() {
  const sandbox = new SandboxControl();
  let server: Sandbox;
  beforeAll(async () => {
    server = await startSandbox({ isTest: true });
    sandbox.origin = server.origin;
  });
  beforeEach(() => sandbox.reset());
  afterAll(() => server.close());
  return sandbox;
}
