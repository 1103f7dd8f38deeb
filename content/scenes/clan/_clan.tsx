import { frames } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Field, Mark, Strong, Text } from "#kit";

/** The package of the guild's cells. */
export const boxes = "gamePlay.proxys.renderImpl.sysImple.Managers.clan.box";

/** A line to write a guild's name in: up to seven ideographs. */
export const NameField = ({ var: name, width, prompt }: { var: string; width: number; prompt: string }) => (
  <picture {...frames.input} width={width} height={56}>
    <Field var={name} skin="" x={16} y={0} width={width - 32} prompt={prompt} maxChars={7} restrict="一-龥" />
  </picture>
);

const chooser = { width: 330, height: 68 };

/** Steps through what can be chosen, between two arrows. */
const Chooser = ({ var: name }: Common) => (
  <control is="game.acg.render.sysTools.comp.Flipper" var={name} {...chooser}>
    <Mark kind="left" name="btnPre" x={0} y={0} />
    <picture {...frames.input} x={58} y={8} width={chooser.width - 116} height={52} />
    <Strong
      name="labTxt"
      x={58}
      y={8}
      width={chooser.width - 116}
      height={52}
      align="center"
      valign="middle"
      sample={{ text: "20级" }}
    />
    <Mark kind="right" name="btnNext" x={chooser.width - 52} y={0} />
  </control>
);

/** Who may join: `JoinChoices` fills it. */
export const JoinRules = (props: Common) => (
  <column gap={6} {...props}>
    {[
      ["申请验证", "boxVerify"],
      ["最低等级", "boxLevel"],
      ["最低战力", "boxCP"],
    ].map(([label, name]) => (
      <row gap={20}>
        <Text text={label} width={110} align="right" fontSize={sizes.text} />
        <Chooser var={name} />
      </row>
    ))}
  </column>
);
