/*
 * Opens through the base class's parameterless Show, whichever type is passed, since the type is
 * discarded.
 */
namespace Tovlin.Screens.Markets;

[Pending("the health and joy market")]
public sealed class HealthJoyScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui)
{
    public void Show(PropertyType type) => _ = type;

    public Task ShowAsync(PropertyType type)
    {
        Show(type);
        return Show();
    }
}
