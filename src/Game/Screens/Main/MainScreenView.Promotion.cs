/*
 * Shows the icon of the other game only while there is a receiver with the status Pending, and
 * hides it otherwise.
 */
namespace Tovlin.Screens.Main;

/// <content>The icon that recommends another game.</content>
public sealed partial class MainScreenView
{
    [Wired]
    private CrossPromoIconView _crossPromo = null!;

    public void FillCrossPromo()
    {
        if (_dynamicData.CrossPromo.Receiver is { Status: ReceiverStatus.Pending } receiver)
            _crossPromo.Fill(receiver);
        else
            _crossPromo.Hide();
    }
}
