/*
 * Hands its services to PendingScreenService; calling ReDraw changes nothing, because its body is
 * empty.
 */
namespace Tovlin.Simulation.Banking;

[Pending("the bank window")]
public sealed class BankScreenServiceNew(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui)
{
    public void ReDraw() { }
}
