/*
 * Opens through the parameterless Show of its base class; the type and level passed in are
 * discarded and don't affect the result.
 */
namespace Tovlin.Screens.Markets;

[Pending("the markets for things")]
public sealed class EnvironmentScreenService2(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui)
{
    public void Show(PropertyType type, int focusLevel) => _ = (type, focusLevel);

    public Task ShowAsync(PropertyType type, int focusLevel)
    {
        Show(type, focusLevel);
        return Show();
    }
}
