namespace Tovlin.Ui;

[Pending("warnings")]
public sealed class WarningHub(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
