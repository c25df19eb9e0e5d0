/*
 * An alert whose IsOn check answers false in every state.
 */
namespace Tovlin.MiniGames.Slots;

public sealed class SlotsAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}
