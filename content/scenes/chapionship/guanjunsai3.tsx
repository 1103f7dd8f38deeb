import { own, Reports } from "./_championship";

/** The player's matches in the championship. */
export default <Reports is={`${own}.ChapionReportBox`} />;
