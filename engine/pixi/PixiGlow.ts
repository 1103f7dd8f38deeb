/*
 * Draws a coloured glow under a picture by sampling the picture's alpha in a spiral around each
 * shifted pixel; it shows only where the picture isn't opaque. The filter keeps the glow object
 * itself, so changed values count from the next apply on. Lengths are in design pixels and are
 * multiplied by the scale that all glows share.
 */
import { Color, defaultFilterVert, Filter, GlProgram } from "pixi.js";
import type { GlowFilter } from "../filters";

/** Lays the picture's blurred outline, in one colour, under the picture. */
const fragment = `
in vec2 vTextureCoord;
out vec4 finalColor;

uniform sampler2D uTexture;
// as precise as in the vertex shader
uniform highp vec4 uInputSize;
uniform vec4 uInputClamp;
uniform vec3 uColor;
uniform vec2 uOffset;
uniform float uBlur;

const int SAMPLES = 48;
const float TURN = 2.39996;

float coverAt(vec2 place) {
  return texture(uTexture, clamp(place, uInputClamp.xy, uInputClamp.zw)).a;
}

void main() {
  vec2 middle = vTextureCoord - uOffset * uInputSize.zw;
  float light = coverAt(middle);
  float total = 1.0;
  for (int i = 1; i < SAMPLES; i++) {
    // a spiral that covers the circle evenly; what is far away counts less
    float reach = sqrt(float(i) / float(SAMPLES));
    vec2 way = vec2(cos(float(i) * TURN), sin(float(i) * TURN)) * reach * uBlur;
    float weight = 1.0 - reach * reach;
    light += weight * coverAt(middle + way * uInputSize.zw);
    total += weight;
  }
  vec4 picture = texture(uTexture, vTextureCoord);
  finalColor = picture + vec4(uColor, 1.0) * min(1.0, 2.0 * light / total) * (1.0 - picture.a);
}
`;

/** Draws a glow as its values are in each frame. */
export class PixiGlow extends Filter {
  /** Screen pixels for a pixel of the design. */
  static scale = 1;

  constructor(private readonly _glow: GlowFilter) {
    super({
      glProgram: GlProgram.from({ vertex: defaultFilterVert, fragment, name: "glow" }),
      resources: {
        glow: {
          uColor: { value: new Float32Array(3), type: "vec3<f32>" },
          uOffset: { value: new Float32Array(2), type: "vec2<f32>" },
          uBlur: { value: 0, type: "f32" },
        },
      },
    });
    // The first frame is measured before any apply, and with no padding the glow would be cut off
    // at the picture's edge.
    this.makeRoom();
  }

  override apply(...args: Parameters<Filter["apply"]>): void {
    const { uniforms } = this.resources.glow;
    const { color, blur, offsetX, offsetY } = this._glow;
    const { scale } = PixiGlow;
    uniforms.uColor.set(Color.shared.setValue(color).toRgbArray());
    uniforms.uOffset.set([offsetX * scale, offsetY * scale]);
    uniforms.uBlur = blur * scale;
    // This draws with the uniforms, so they must be filled by now.
    super.apply(...args);
    this.makeRoom();
  }

  /** Sees that the glow has room around the picture in the next frame. */
  private makeRoom(): void {
    const { blur, offsetX, offsetY } = this._glow;
    // Padding is one number for all four sides, so the larger offset counts, whatever its sign:
    // blur 4 with offsets 3 and -6 at scale 1.5 gives 15.
    this.padding = Math.ceil((blur + Math.max(Math.abs(offsetX), Math.abs(offsetY))) * PixiGlow.scale);
  }
}
