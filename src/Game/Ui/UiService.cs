namespace Tovlin.Ui;

[Pending("screens and dialogs")]
public sealed class UiService(Context context, GameApi api) : PendingService(context, api);
