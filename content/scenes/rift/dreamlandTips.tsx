import { Frame } from "#kit";
import { Answers, Party, Potion } from "./_dreamland";

/** Heals somebody of the party. */
export default (
  <Potion height={500}>
    <Frame kind="tray" width={660} height={146}>
      <Party var="listTroops" x={14} y={12} scale={0.9} />
    </Frame>
    <Answers confirm="使 用" />
  </Potion>
);
