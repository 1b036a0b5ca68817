// One partner of a call between browsers. Every switch replaces a track, so nothing is negotiated anew.

export type PeerSignal =
  { offer: RTCSessionDescriptionInit } | { way: RTCIceCandidateInit } | { hasCamera: boolean };

interface Listener {
  say(signal: PeerSignal): void;
  onPicture(): void;
  onLost(): void;
}

export class Peer {
  /** What the partner sends. */
  readonly stream = new MediaStream();
  /** Without this its last picture would stand on when the camera is off. */
  hasCamera = false;
  private isOwnCameraTold = false;
  private readonly line = new RTCPeerConnection();
  private readonly loudspeaker = new Audio();
  /** Ways may come before the description to which they belong. */
  private early: RTCIceCandidateInit[] | null = [];

  constructor(
    private readonly own: MediaStream,
    private readonly listener: Listener,
  ) {
    this.loudspeaker.autoplay = true;
    this.loudspeaker.srcObject = this.stream;
    this.line.onicecandidate = ({ candidate }) => {
      if (candidate) listener.say({ way: candidate.toJSON() });
    };
    this.line.ontrack = ({ track }) => {
      this.stream.addTrack(track);
      track.onmute = listener.onPicture;
      track.onunmute = listener.onPicture;
      listener.onPicture();
    };
    this.line.onconnectionstatechange = () => {
      if (this.line.connectionState === 'failed') listener.onLost();
    };
  }

  async call() {
    this.line.addTransceiver('audio');
    this.line.addTransceiver('video');
    await this.describe();
  }

  async take(signal: PeerSignal) {
    if ('hasCamera' in signal) {
      this.hasCamera = signal.hasCamera;
      this.listener.onPicture();
      return;
    }
    if ('way' in signal) {
      if (this.early) this.early.push(signal.way);
      else await this.line.addIceCandidate(signal.way);
      return;
    }
    await this.line.setRemoteDescription(signal.offer);
    const waiting = this.early ?? [];
    this.early = null;
    for (const way of waiting) await this.line.addIceCandidate(way);
    if (signal.offer.type !== 'offer') return;
    for (const transceiver of this.line.getTransceivers()) transceiver.direction = 'sendrecv';
    await this.describe();
  }

  /** Sends what microphone and camera give now. */
  async feed() {
    for (const { sender, receiver } of this.line.getTransceivers()) {
      const { kind } = receiver.track;
      await sender.replaceTrack(this.own.getTracks().find((track) => track.kind === kind) ?? null);
    }
    const hasCamera = this.own.getVideoTracks().length > 0;
    if (hasCamera !== this.isOwnCameraTold) this.listener.say({ hasCamera });
    this.isOwnCameraTold = hasCamera;
  }

  close() {
    this.line.close();
    this.loudspeaker.srcObject = null;
  }

  private async describe() {
    await this.feed();
    await this.line.setLocalDescription();
    this.listener.say({ offer: this.line.localDescription!.toJSON() });
  }
}
