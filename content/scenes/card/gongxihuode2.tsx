import { frames } from "#builder/art/names";
import { Btn, HeroCell, Html, Ribbon, Sign } from "#kit";

/** The hero whom the player has got. */
export default (
  <scene width={750} height={560} pin={{ centerX: 0, centerY: 0 }}>
    <Sign kind="rays" x={95} y={-140} width={560} height={560} alpha={0.85} />
    <picture var="imgBg" {...frames.band} x={-10} y={70} width={770} height={350} mouse />
    <Ribbon title="恭喜获得" x={165} y={46} />
    <HeroCell var="boxCard" x={292} y={160} scale={1.3} />
    <Html var="htmlDesc" x={75} y={346} width={600} align="center" color="#fff5c2" sample={{ html: "孟小糖" }} />
    <Btn var="btnConfirm" label="确 定" color="green" x={280} y={420} />
  </scene>
);
