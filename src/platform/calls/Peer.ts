// The connection to one participant of a call between browsers. Switching a device only replaces its track, which needs
// no new negotiation.

export type PeerSignal =
  | { description: RTCSessionDescriptionInit }
  | { candidate: RTCIceCandidateInit }
  | { hasCamera: boolean };

interface Listener {
  send(signal: PeerSignal): void;
  onPicture(): void;
  onLost(): void;
}

export class Peer {
  /** Sound and video of the partner. */
  readonly stream = new MediaStream();
  /** Whether the partner's camera is on. If it is off, the last picture of its video must be hidden. */
  hasCamera = false;
  private isOwnCameraReported = false;
  private readonly connection = new RTCPeerConnection();
  private readonly loudspeaker = new Audio();
  /** Candidates that have arrived before their description. Null after the description has arrived. */
  private earlyCandidates: RTCIceCandidateInit[] | null = [];

  constructor(
    private readonly own: MediaStream,
    private readonly listener: Listener,
  ) {
    this.loudspeaker.autoplay = true;
    this.loudspeaker.srcObject = this.stream;
    this.connection.onicecandidate = ({ candidate }) => {
      if (candidate) listener.send({ candidate: candidate.toJSON() });
    };
    this.connection.ontrack = ({ track }) => {
      this.stream.addTrack(track);
      track.onmute = listener.onPicture;
      track.onunmute = listener.onPicture;
      listener.onPicture();
    };
    this.connection.onconnectionstatechange = () => {
      if (this.connection.connectionState === 'failed') listener.onLost();
    };
  }

  async call() {
    this.connection.addTransceiver('audio');
    this.connection.addTransceiver('video');
    await this.describe();
  }

  async receive(signal: PeerSignal) {
    if ('hasCamera' in signal) {
      this.hasCamera = signal.hasCamera;
      this.listener.onPicture();
      return;
    }
    if ('candidate' in signal) {
      if (this.earlyCandidates) this.earlyCandidates.push(signal.candidate);
      else await this.connection.addIceCandidate(signal.candidate);
      return;
    }
    await this.connection.setRemoteDescription(signal.description);
    const candidates = this.earlyCandidates ?? [];
    this.earlyCandidates = null;
    for (const candidate of candidates) await this.connection.addIceCandidate(candidate);
    if (signal.description.type !== 'offer') return;
    for (const transceiver of this.connection.getTransceivers()) transceiver.direction = 'sendrecv';
    await this.describe();
  }

  /** Sends the current tracks of microphone and camera. */
  async sendTracks() {
    for (const { sender, receiver } of this.connection.getTransceivers()) {
      const { kind } = receiver.track;
      await sender.replaceTrack(this.own.getTracks().find((track) => track.kind === kind) ?? null);
    }
    const hasCamera = this.own.getVideoTracks().length > 0;
    if (hasCamera !== this.isOwnCameraReported) this.listener.send({ hasCamera });
    this.isOwnCameraReported = hasCamera;
  }

  close() {
    this.connection.close();
    this.loudspeaker.srcObject = null;
  }

  private async describe() {
    await this.sendTracks();
    await this.connection.setLocalDescription();
    this.listener.send({ description: this.connection.localDescription!.toJSON() });
  }
}
