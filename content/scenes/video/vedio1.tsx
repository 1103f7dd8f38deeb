import { colors } from "#builder/art/palette";
import { Dialog, Small, Strong } from "#kit";
import { Fights, Sharing } from "./_fights";

/** The fights that the player has collected. */
export default (
  <Dialog title="我的收藏" width={744} height={1160} padding={[94, 32, 0]}>
    <row width={680} height={40} gap={8}>
      <Small text="已收藏" />
      <Strong var="labCount" width={60} color={colors.amber} sample={{ text: "12" }} />
    </row>
    <Fights height={960} nothing="还没有收藏" />
    <Sharing />
  </Dialog>
);
