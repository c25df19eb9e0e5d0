/*
 * Adds nothing of its own: all behaviour comes from PendingScreenService.
 */
namespace Tovlin.Ui;

[Pending("the settings window")]
public sealed class SettingsWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
