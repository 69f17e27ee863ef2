// The icons of the small fonts, written by tools/icons.mjs.
export const FIRST_ICONS: ReadonlySet<string> = new Set(
  `apps badge chat check chevron_left clear close details error event expand expand_more facebook
file_download filter_list folder format_line_spacing group groups highlight_off home hourglass_empty
image info insert_drive_file keyboard_arrow_down keyboard_arrow_left keyboard_arrow_right
keyboard_arrow_up label local_activity menu notifications ondemand_video people
perm_contact_calendar person place poll question_answer schedule search snapchat speaker
speaker_notes_off start title update warning wifi_off`.split(/\s/),
);

/**
 * This set overlaps FIRST_ICONS, and neither contains the other: `check`, `file_download`, `info`
 * and `local_activity` stand in both, while `bookmark`, `favorite`, `star` and `style` are absent
 * there and stand in PACKED_ICONS instead. A name found in one of these sets therefore says
 * nothing about the others; each has to be asked for itself.
 */
export const FIRST_OUTLINED_ICONS: ReadonlySet<string> = new Set(
  `bookmark check favorite file_download info local_activity star style`.split(/\s/),
);

/**
 * Shares no name with FIRST_ICONS. The text is split at every single whitespace character, so a
 * line break parts two names just as a space does: `arrow_forward`, break, `article` gives two
 * entries. Two blanks in a row, an indented line or a blank at either end would put an empty
 * string into the set, and `has('')` would become true. Names match whole and by case:
 * `chat_bubble` here does not answer for `chat`.
 */
export const PACKED_ICONS: ReadonlySet<string> = new Set(
  `account_circle add add_circle admin_panel_settings archive arrow_back arrow_downward arrow_forward
article assignment assignment_turned_in audio_file block book bookmark business call call_end camera
campaign cancel card_giftcard chat_bubble chat_bubble_outline check_box check_circle chevron_right
circle cloud_upload code colorize comment contact_page contact_phone contacts content_copy
content_paste create dashboard date_range delete delete_outline description done download
dynamic_feed edit edit_note edit_notifications email emoji_emotions emoji_events event_available
event_busy event_note event_repeat exit_to_app expand_less explore face favorite favorite_border
feed feedback file_upload filter filter_alt format_bold format_italic format_list_bulleted
format_list_numbered format_underlined forum fullscreen fullscreen_exit grid_on grid_view handshake
help help_outline how_to_vote html http https important_devices input ios_share keyboard_backspace
language launch leaderboard light link list live_tv local_library location_on lock login logout
loyalty lunch_dining mail mail_outline map mark_email_read menu_book menu_open merge message mode
more more_horiz more_vert mouse nature navigation new_releases newspaper no_photography note notes
notifications_active open_in_new pages pageview palette password pause pending pending_actions
person_add phone phone_iphone photo photo_camera photo_library picture_in_picture
picture_in_picture_alt pin play_arrow play_circle play_circle_filled policy preview public qr_code_2
qr_code_scanner quiz radio recent_actors refresh remove remove_circle remove_circle_outline repeat
reply restart_alt restaurant room scale science score send settings share slideshow smart_display
sort_by_alpha sports_esports star star_border stars sticky_note_2 stop storage store storefront
stream strikethrough_s style subject subscriptions support swap_horiz sync_problem tab tag textsms
thumb_down thumb_up timeline timer today token touch_app tv unarchive upcoming video_camera_front
video_chat video_library videocam videocam_off view_agenda visibility visibility_off voice_chat
volume_off volume_up warning_amber waving_hand wifi work workspace_premium zoom_in zoom_out`.split(/\s/),
);
