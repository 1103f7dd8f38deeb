/*
 * Builds the farm screen: a background, six plots in boxLand, then the buttons and the card's
 * reward above them. The buttons btnAll, btnAllSow and btnAllPre lie in exactly the same place and
 * only the first starts visible, so showing one means hiding the other two. The seed picker
 * boxSeed comes last, which puts it above everything else once it is shown; until then it is
 * hidden. The plots and the lower buttons are pinned to the bottom and so keep their distance from
 * each other.
 */
import { cells, farm, frames, marks } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, IconRoom, Mark, OnDark, RedDot, Ribbon, SeedCell } from "#kit";

/**
 * Two plots of 270 fill the 540 of boxLand, and rows follow at 186, which leaves 10 between them.
 * Index 5 lands at x 270, y 2 * 186 + 36 = 408 and ends at 584, just inside the height of 590. A
 * seventh plot would start at 558 and run out of the box.
 */
const plot = { width: 270, height: 176 } as const;
/** The plots stand as on a slope: those on the right lie a little lower. */
const placeOf = (index: number) => ({ x: (index % 2) * 270, y: Math.floor(index / 2) * 186 + (index % 2) * 36 });

/**
 * Children are drawn in order, so click comes last to lie above the pictures and catch presses on
 * the plot. The name seed occurs twice, for the crop itself and for the icon inside boxPre, so a
 * lookup by name has to start from the right parent. The index also picks a land and a crop for
 * the samples: both lists in farm need an entry for each index from 0 to 5, since reading skin
 * from a missing one throws.
 */
const Plot = ({ index }: { index: number }) => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.farm.LandCell"
    var={`box${index}`}
    {...plot}
    {...placeOf(index)}
    mouseThrough
  >
    <picture name="land" {...farm.lands[0]} x={0} y={0} sample={{ skin: farm.lands[index].skin }} />
    <picture name="assart" {...farm.wild} x={0} y={0} visible={false} />
    <box name="eff" x={95} y={36} width={80} height={80} mouseEnabled={false} />
    <picture
      name="seed"
      width={220}
      height={170}
      x={25}
      y={-52}
      anchorX={0.5}
      anchorY={0.8}
      mouseEnabled={false}
      sample={{ skin: farm.crops[index].skin }}
    />
    <picture name="pro" {...frames.shade} x={63} y={62} width={144} height={40} visible={false} mouseEnabled={false}>
      <picture {...marks.clock} x={6} y={5} width={30} height={30} />
    </picture>
    <OnDark name="cd" x={98} y={62} width={104} height={40} align="center" valign="middle" mouseEnabled={false} />
    <picture name="get" {...farm.ripe} x={97} y={-82} visible={false} mouse />
    <picture name="up" x={178} y={92} mouseEnabled={false} />
    <box name="pre" x={93} y={30} width={84} height={84} visible={false} mouseEnabled={false}>
      <picture name="gear" {...farm.cog} x={0} y={0} anchorX={0.5} anchorY={0.5} />
      <picture {...marks.plus} x={19} y={19} />
    </box>
    <box name="boxPre" x={88} y={10} width={94} height={94} visible={false} mouseEnabled={false}>
      <picture name="ctn" skin={cells.item[1].skin} width={94} height={94} />
      <icon name="seed" x={9} y={8} width={76} height={76} />
    </box>
    <box name="click" x={35} y={-10} width={200} height={136} mouse />
  </control>
);

/** The farm on a clear morning: six plots between the house and the brook. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" {...farm.morning} height={1334} mouse />
    <box var="boxLand" x={105} y={566} width={540} height={590} mouseThrough pin={{ bottom: 178 }}>
      {[0, 1, 2, 3, 4, 5].map(index => (
        <Plot index={index} />
      ))}
    </box>
    <Ribbon title="农 场" x={165} y={16} />
    <Mark kind="help" var="btnIntro" x={600} y={34} />
    <button var="btnMonCard" skin="ui/farm/sbtn_kaika.png" width={90} height={100} stateNum={1} x={20} y={112} />
    <html
      var="labLeft"
      x={116}
      y={176}
      width={450}
      fontSize={sizes.small}
      color={colors.white}
      stroke={3}
      strokeColor="#3c5a2c"
      sample={{ html: "(时间剩余: 29天)" }}
    />
    <box var="boxCardRwd" x={624} y={112} width={106} height={140} mouse>
      <picture {...frames.shade} width={106} height={140} />
      <IconRoom name="ctn" var="ctn" x={8} y={6} scale={0.85} />
      <picture var="got" {...marks.ticked} x={25} y={26} visible={false} />
      <OnDark var="labGot" y={102} width={106} align="center" fontSize={sizes.small} sample={{ text: "2/30" }} />
      <RedDot var="imgTipRwd" x={84} y={-8} />
    </box>
    <button
      var="btnPre"
      skin="ui/farm/sbtn_zzys.png"
      width={100}
      height={100}
      stateNum={1}
      x={630}
      y={1188}
      pin={{ bottom: 46 }}
    />
    <Btn var="btnUp" label="地块升级" color="green" x={116} y={1232} pin={{ bottom: 34 }} />
    <Btn var="btnAll" label="一键收获" size="wide" x={334} y={1226} pin={{ bottom: 26 }} />
    <Btn var="btnAllSow" label="一键种植" size="wide" x={334} y={1226} pin={{ bottom: 26 }} visible={false} />
    <Btn var="btnAllPre" label="一键预设" size="wide" x={334} y={1226} pin={{ bottom: 26 }} visible={false} />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
    <box var="boxSeed" x={240} y={600} width={490} height={258} anchorX={0.5} anchorY={1} mouse visible={false}>
      <picture var="imgSeedBg" {...frames.panel} width={490} height={258} />
      <list
        var="listSeed"
        x={18}
        y={18}
        width={454}
        height={222}
        spaceX={10}
        spaceY={10}
        scroll=""
        cell={<SeedCell size={106} />}
      />
    </box>
  </scene>
);
