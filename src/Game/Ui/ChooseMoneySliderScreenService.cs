/*
 * Relies wholly on PendingService for its behaviour; marked as pending.
 */
namespace Tovlin.Ui;

[Pending("choosing a sum")]
public sealed class ChooseMoneySliderScreenService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
