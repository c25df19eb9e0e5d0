namespace Tovlin.Ui;

[Pending("screens and dialogs")]
public sealed class UiService(Context context, GameApi api) : PendingService(context, api)
{
    public IViewService? ViewService { get; set; }

    public void Hide(ViewType viewType) => ViewService?.Remove(viewType);
}
