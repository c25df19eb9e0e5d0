/*
 * Takes all its behaviour from PendingScreenService and is marked as pending.
 */
namespace Tovlin.Ui;

[Pending("the choice of language")]
public sealed class ChangeLanguageDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
