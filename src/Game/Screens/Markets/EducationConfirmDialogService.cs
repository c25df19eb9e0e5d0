/*
 * Takes all its behaviour from PendingScreenService and adds no members.
 */
namespace Tovlin.Screens.Markets;

[Pending("the question before a course")]
public sealed class EducationConfirmDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
