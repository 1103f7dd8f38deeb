import {
  type BatchableElement,
  type BatcherOptions,
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  ExtensionType,
  extensions,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  roundPixelsBitGl,
  Shader,
} from "pixi.js";

/** Textures that are drawn at a time. With more, there were fewer steps, but each pixel would take longer to find its own. */
const mostTextures = 8;

/** Stands where PixiJS says with 1 whether to round a part's place. */
const grayMark = 2;

/** Takes the colours out of marked parts. */
const grayBit = {
  name: "gray",
  vertex: {
    header: "out float vGray;",
    main: "vGray = aTextureIdAndRound.x;",
  },
  fragment: {
    header: "in float vGray;",
    end: "if (vGray > 1.5) finalColor.rgb = vec3(dot(finalColor.rgb, vec3(0.3086, 0.6094, 0.082)));",
  },
};

let shader: Shader | undefined;

function makeShader(maxTextures: number): Shader {
  const bits = [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl, grayBit];
  return new Shader({
    glProgram: compileHighShaderGlProgram({ name: "parts", bits }),
    resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
  });
}

/** A part knows in which filling it has got its place. */
type Placed = BatchableElement & { filling?: number };

/** PixiJS's own batches, in which some parts can be grey. With a filter, each grey thing would need a picture of its own. */
class PartBatcher extends DefaultBatcher {
  static override extension = { type: [ExtensionType.Batcher], name: "parts" } as never;
  /** How often it was filled anew. */
  private _filling = 0;

  constructor(options: BatcherOptions) {
    const maxTextures = Math.min(mostTextures, options.maxTextures!);
    super({ ...options, maxTextures });
    this.name = "parts" as "default";
    shader ??= makeShader(maxTextures);
    this.shader = shader;
  }

  override begin(): void {
    super.begin();
    this._filling += 1;
  }

  override add(part: Placed): void {
    super.add(part);
    part.filling = this._filling;
  }

  /** The mask of something hidden goes on changing, but others have its place now. */
  override updateElement(part: Placed): void {
    if (part.filling === this._filling) super.updateElement(part);
  }
}

extensions.add(PartBatcher);

/** True while PixiJS collects what lies in a grey view. */
let isGray = false;

/** Marks a part that has just been collected. */
export function setGray(part: { roundPixels: 0 | 1 }): void {
  part.roundPixels = (isGray ? grayMark : 0) as 0;
}

/** Collects something whose parts are to be grey or not; tells how it was before. */
export function collectGray(gray: boolean): boolean {
  const before = isGray;
  isGray = gray;
  return before;
}
