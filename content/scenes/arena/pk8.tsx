/*
 * Lays out the result of a duel as a panel with two mirrored halves around the versus sign, and
 * two buttons and a countdown below. One component draws both halves and builds the names of its
 * fields from who, so the game finds the same set of parts for either player.
 */
import { battle, frames } from "#builder/art/names";
import { Btn, Portrait, Strong } from "#kit";
import { TimeLeft } from "../_outcome";

/**
 * At x 50 and 400 the halves end at 290 and 640, which leaves room for the sign at 297 and equal
 * margins of 50 in the panel of 690.
 */
const side = { width: 240, height: 250 };

/**
 * The value of who becomes part of the field names, as in imgMyIcon or labRivalName, so changing
 * its spelling renames what the game looks up.
 */
type SideProps = { who: "My" | "Rival"; x: number; sample: string };

/** One of the two, with the stamp of how it went for him. */
const Side = ({ who, x, sample }: SideProps) => (
  <box x={x} y={36} {...side}>
    <Portrait fields icon={`img${who}Icon`} frame={`img${who}Port`} size={130} x={55} y={10} />
    <picture
      var={`img${who}Result`}
      x={136}
      y={-14}
      width={84}
      height={84}
      sample={{ skin: `ui/pk/img_${who === "My" ? "sheng" : "bai"}1.png` }}
    />
    <Strong var={`lab${who}Name`} y={160} width={side.width} align="center" fontSize={28} sample={{ text: sample }} />
    <row y={200} width={side.width} height={32} gap={6} justify="center">
      <Strong text="等级" />
      <Strong var={`lab${who}Lev`} width={50} sample={{ text: "36" }} />
    </row>
  </box>
);

/** How a friendly duel has ended. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ centerX: 0, centerY: 0 }}>
    <box x={30} width={690} height={620} pin={{ centerY: -20 }}>
      <box var="boxEff" x={345} y={106} width={1} height={1} />
      <picture {...frames.dialog} y={200} width={690} height={440} mouse>
        <Side who="My" x={50} sample="慕容雪" />
        <picture {...battle.versus} x={297} y={96} />
        <Side who="Rival" x={400} sample="晚霞" />
        <row y={304} width={690} height={70} gap={40} justify="center">
          <Btn var="btnStatus" label="统 计" color="blue" />
          <Btn var="btnClose" label="确 定" />
        </row>
        <TimeLeft var="labTime" x={145} y={384} />
      </picture>
    </box>
  </scene>
);
