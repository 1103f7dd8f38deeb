import { createMp3Encoder } from "wasm-media-encoders";

/** Packs sounds, which would be large as they are. */
export async function makeMp3Writer(sampleRate: number): Promise<(samples: Float32Array) => Buffer> {
  const encoder = await createMp3Encoder();
  return samples => {
    encoder.configure({ sampleRate, channels: 1, bitrate: 48 });
    // the encoder uses its memory again for what comes next
    return Buffer.concat([Buffer.from(encoder.encode([samples])), Buffer.from(encoder.finalize())]);
  };
}
