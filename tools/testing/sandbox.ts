// Starts the sandbox for the unit tests of one file, and resets its data before each test.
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
