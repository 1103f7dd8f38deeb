import {
  type BatcherOptions,
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  ExtensionType,
  extensions,
  getBatchSamplersUniformGroup,
  Shader,
} from "pixi.js";

/** Finds the texture of a part by halves; one after the other, as PixiJS does it, takes long for the last ones. */
const sample = (first: number, end: number): string => {
  if (end - first === 1) return `outColor = texture(uTextures[${first}], vUV);`;
  const middle = (first + end) >> 1;
  return `if (vTextureId < ${middle}.0 - 0.5) { ${sample(first, middle)} } else { ${sample(middle, end)} }`;
};

/** Beside its texture a part has a mark that takes out its colours. */
const partBit = (maxTextures: number) => ({
  name: "part",
  vertex: {
    header: "in vec2 aTextureIdAndRound; out float vTextureId; out float vGray;",
    main: "vTextureId = aTextureIdAndRound.y; vGray = aTextureIdAndRound.x;",
  },
  fragment: {
    header: `in float vTextureId; in float vGray; uniform sampler2D uTextures[${maxTextures}];`,
    main: sample(0, maxTextures),
    end: "if (vGray > 0.5) finalColor.rgb = vec3(dot(finalColor.rgb, vec3(0.3086, 0.6094, 0.082)));",
  },
});

/** Phones have no more; where there are more, PixiJS forgets to fill them again after the graphics card was lost. */
const mostTextures = 16;

let shader: Shader | undefined;

function makeShader(maxTextures: number): Shader {
  return new Shader({
    glProgram: compileHighShaderGlProgram({ name: "parts", bits: [colorBitGl, partBit(maxTextures)] }),
    resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
  });
}

/** PixiJS's own batches, in which some parts can be grey. With a filter, each grey thing would need a picture of its own. */
class PartBatcher extends DefaultBatcher {
  static override extension = { type: [ExtensionType.Batcher], name: "parts" } as never;

  constructor(options: BatcherOptions) {
    const maxTextures = Math.min(mostTextures, options.maxTextures!);
    super({ ...options, maxTextures });
    this.name = "parts" as "default";
    shader ??= makeShader(maxTextures);
    this.shader = shader as DefaultBatcher["shader"];
  }
}

extensions.add(PartBatcher);

/** True while PixiJS collects what lies in a grey view. */
let isGray = false;

/** Marks a part that has just been collected. */
export function setGray(part: { roundPixels: 0 | 1 }): void {
  part.roundPixels = isGray ? 1 : 0;
}

/** Collects something whose parts are to be grey or not; tells how it was before. */
export function collectGray(gray: boolean): boolean {
  const before = isGray;
  isGray = gray;
  return before;
}
