// Lets a call go on while another app is in front. A browser needs no service for it.
export function runCallService(_isOn: boolean) {}
