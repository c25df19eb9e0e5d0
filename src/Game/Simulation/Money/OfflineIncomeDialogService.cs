namespace Tovlin.Simulation.Money;

[Pending("money earned while away (window)")]
public sealed class OfflineIncomeDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
