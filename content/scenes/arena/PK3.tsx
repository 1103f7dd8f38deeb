/*
 * Shows the result of a challenge over a full-screen backdrop: a large state picture, the two
 * players with their points, a list of rewards and three ways out. Side is used twice, and who
 * goes into its var names so that each half gets fields of its own. The arrows start from the same
 * upward skin on both sides; just their samples differ, up for the player and down for the rival.
 */
import { frames, marks } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Frame, Portrait, ShownItem, Small, Strong } from "#kit";

/**
 * Two panels at 36 and 354 leave 36 at either end of the 690 wide dialog and 18 between them. They
 * end at 74 + 330 = 404, just above the rewards caption at 420.
 */
const side = { width: 300, height: 330 } as const;

/**
 * An empty who means the player himself and yields plain names such as imgHead and labCP, while
 * "Rival" yields imgRivalHead and labRivalCP. The state picture departs from this pattern:
 * imgMyState is spelled out, because the bare form would be imgState, a var that the large result
 * picture already holds. The empty string is also falsy, which is how the samples tell the two
 * apart.
 */
type SideProps = { who: "" | "Rival"; x: number; sample: string };

/** One of the two, his points, and how they have changed. */
const Side = ({ who, x, sample }: SideProps) => (
  <Frame kind="panel" x={x} y={74} {...side}>
    <Portrait fields icon={`img${who}Head`} frame={`img${who}Border`} size={112} x={94} y={20} />
    <picture
      var={who ? "imgRivalState" : "imgMyState"}
      x={196}
      y={6}
      width={76}
      height={76}
      sample={{ skin: `ui/baseUI/img_${who ? "bai" : "sheng"}.png` }}
    />
    <Strong var={`lab${who}Name`} y={146} width={side.width} align="center" sample={{ text: sample }} />
    <row y={182} width={side.width} height={30} gap={6} justify="center">
      <Small text="等级" />
      <Small var={`lab${who}Lev`} width={40} color={colors.text} sample={{ text: "36" }} />
    </row>
    <Small var={`lab${who}Type`} text="竞技场积分" y={222} width={side.width} align="center" />
    <Strong
      var={`lab${who}CP`}
      y={248}
      width={side.width}
      align="center"
      fontSize={32}
      color={colors.amber}
      sample={{ text: "1044" }}
    />
    <picture
      var={`img${who}Arrow`}
      x={98}
      y={292}
      width={22}
      height={24}
      skin={marks.up.skin}
      sample={{ skin: who ? marks.down.skin : marks.up.skin }}
    />
    <Small var={`lab${who}Arrow`} x={124} y={292} width={100} color={colors.text} sample={{ text: "20" }} />
  </Frame>
);

/** How a challenge has ended. */
export default (
  <scene width={750} height={1334} pin={{ centerX: 0, centerY: 0 }}>
    <picture
      var="imgAdptBg"
      skin="ui/baseUI/zhezhao1.png"
      sizeGrid="15,15,15,15"
      x={0}
      y={0}
      width={750}
      height={1334}
      mouse
    />
    <box x={30} y={210} width={690} height={900} pin={{ centerY: -10 }} mouseThrough>
      <box var="imgEff" x={345} y={106} width={1} height={1} />
      <picture var="imgState" x={225} y={60} width={240} height={100} sample={{ skin: "ui/common/bg_shengli.png" }} />
      <picture {...frames.dialog} y={190} width={690} height={660}>
        <Strong var="labTypeName" y={34} width={690} align="center" fontSize={28} sample={{ text: "竞技场" }} />
        <Side who="" x={36} sample="s1.慕容雪" />
        <Side who="Rival" x={354} sample="s1.晚霞" />
        <Strong var="imgRwdGet" text="获得奖励" y={420} width={690} align="center" />
        <list
          var="listRwd"
          y={454}
          width={430}
          height={106}
          repeatY={1}
          spaceX={8}
          scroll="horizontal"
          cell={<ShownItem />}
          pin={{ centerX: 0 }}
        />
        <row y={576} width={690} height={60} gap={24} justify="center">
          <Btn var="btnStatistics" label="统 计" color="blue" size="small" width={150} height={56} />
          <Btn var="btnReturnArena" label="返回竞技场" width={210} height={60} />
          <Btn var="btnExit" label="离 开" color="green" size="small" width={150} height={56} />
        </row>
      </picture>
    </box>
  </scene>
);
