// The icons of the small fonts, written by tools/icons/pack.mjs.
export const FIRST_ICONS: ReadonlySet<string> = new Set(
  `apps assignment badge block bookmark business campaign cancel card_giftcard chat chat_bubble check
chevron_left chevron_right clear close contact_page contacts dashboard description details download
dynamic_feed emoji_events error event event_note exit_to_app expand expand_more explore facebook
favorite feedback file_download filter_list folder format_line_spacing forum group groups handshake
help highlight_off home hourglass_empty how_to_vote image info input insert_drive_file
keyboard_arrow_down keyboard_arrow_left keyboard_arrow_right keyboard_arrow_up label language link
list live_tv local_activity local_library login lunch_dining map menu menu_book menu_open message
more_horiz newspaper notes notifications ondemand_video password people perm_contact_calendar person
photo_camera photo_library place play_circle policy poll public qr_code_2 question_answer quiz radio
recent_actors restaurant schedule science search settings share smart_display snapchat speaker
speaker_notes_off sports_esports star start store storefront style subscriptions support title today
update video_library videocam view_agenda warning waving_hand wifi wifi_off work workspace_premium`.split(
    /\s/,
  ),
);

export const FIRST_OUTLINED_ICONS: ReadonlySet<string> = new Set(
  `bookmark check favorite file_download info local_activity star style`.split(/\s/),
);

export const PACKED_ICONS: ReadonlySet<string> = new Set(
  `account_circle add add_circle admin_panel_settings archive arrow_back arrow_downward arrow_forward
article assignment_turned_in audio_file book call call_end camera chat_bubble_outline check_box
check_circle circle cloud_upload code colorize comment contact_phone content_copy content_paste
create date_range delete delete_outline done edit edit_note edit_notifications email emoji_emotions
event_available event_busy event_repeat expand_less face favorite_border feed file_upload filter
filter_alt format_bold format_italic format_list_bulleted format_list_numbered format_underlined
fullscreen fullscreen_exit grid_on grid_view help_outline html http https important_devices
ios_share keyboard_backspace launch leaderboard light location_on lock logout loyalty mail
mail_outline mark_email_read merge mode more more_vert mouse nature navigation new_releases
no_photography note notifications_active open_in_new pages pageview palette pause pending
pending_actions person_add phone phone_iphone photo picture_in_picture picture_in_picture_alt pin
play_arrow play_circle_filled preview qr_code_scanner refresh remove remove_circle
remove_circle_outline repeat reply restart_alt room scale score send slideshow sort_by_alpha
star_border stars sticky_note_2 stop storage stream strikethrough_s subject swap_horiz sync_problem
tab tag textsms thumb_down thumb_up timeline timer token touch_app tv unarchive upcoming
video_camera_front video_chat videocam_off visibility visibility_off voice_chat volume_off volume_up
warning_amber zoom_in zoom_out`.split(/\s/),
);
