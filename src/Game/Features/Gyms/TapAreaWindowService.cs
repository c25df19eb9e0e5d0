namespace Tovlin.Features.Gyms;

[Pending("taps anywhere")]
public sealed class TapAreaWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
