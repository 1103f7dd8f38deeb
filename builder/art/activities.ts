/** The sizes of the pictures that are drawn for each activity: scenes leave room for them. */
export const tabSize = 112;
export const bannerSize = { width: 750, height: 480 };
/** What announces it before it begins. */
export const noticeSize = { width: 626, height: 151 };
/** What promotes it while it runs. */
export const showcaseSize = { width: 680, height: 640 };
