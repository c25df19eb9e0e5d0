/*
 * Adds no behaviour of its own to PendingScreenService; marked as pending.
 */
namespace Tovlin.Ui;

[Pending("a new chapter")]
public sealed class ChapterCongratulationDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
