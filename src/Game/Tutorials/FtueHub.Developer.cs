/*
 * Lets a developer start the unlocking scripts by hand, one method for each. Those that return a
 * task go through _DoUnlock, which also has the tutorial data filled again and doesn't wait for
 * the script to end. The scripts at the end return no task and are called directly, so the data
 * stays as it is. All of them act on the running game, just as the scripts themselves do.
 */
namespace Tovlin.Tutorials;

/// <content>For developers: starts the scripts without the jobs that normally do it.</content>
public sealed partial class FtueHub
{
    /// <summary>Starts a script, after reading the table of tutorials again. So recent changes to the table apply.</summary>
    public void _DoUnlock(Task task)
    {
        _tutorial.CheatFillTutorialData();
        // Not awaited, so the caller gets control back while the script still waits for the player
        // or an animation.
        task.Forget("trying a script");
    }

    public void _DoUnlockTransport() => _DoUnlock(DoUnlockTransport());

    public void _DoUnlockRelations() => _DoUnlock(DoUnlockRelations());

    public void _DoUnlockEducation() => _DoUnlock(DoUnlockEducation());

    public void _DoUnlockCachback() => _DoUnlock(DoUnlockCachback());

    public void _DoUnlockDeposit() => _DoUnlock(DoUnlockDeposit());

    public void _DoUnlockAchievements() => _DoUnlock(DoUnlockAchievements());

    public void _DoUnlockGarage() => _DoUnlock(DoUnlockGarage());

    public void _DoUnlockBusiness() => _DoUnlock(DoUnlockBusiness());

    public void _DoUnlockDigGame() => _DoUnlock(DoUnlockDigGame());

    public void _DoUnlockMoneyGun() => _DoUnlock(DoUnlockMoneyGun());

    public void _DoUnlockSlots() => _DoUnlock(DoUnlockSlots());

    public void _DoUnlockStoryEvents() => _DoUnlock(DoUnlockStoryEvents());

    public void _DoUnlockCardCollection() => _DoUnlock(DoUnlockCardCollection());

    public void _DoUnlockAdCascade() => _DoUnlock(DoUnlockAdCascade());

    public void _DoUnlockDailyTasks() => _DoUnlock(DoUnlockDailyTasks());

    public void _DoUnlockHealthJoy() => _DoUnlock(DoUnlockHealthJoy());

    public void _DoUnlockAdButton() => _DoUnlock(DoUnlockAdButton());

    public void _DoUnlockIapShopButton() => _DoUnlock(DoUnlockIapShopButton());

    /// <summary>
    /// From here on the calls return nothing that could be awaited, so they bypass _DoUnlock and
    /// don't fill the tutorial data again.
    /// </summary>
    public void _DoUnlockStoryUnlocked() => DoUnlockStoryUnlocked();

    public void _DoUnlockDailyReward() => DoUnlockDailyReward();

    public void _DoUnlockCrossPromo() => DoUnlockCrossPromo();

    /// <summary>
    /// The only one that locks, which allows the script for the story events to be tried again.
    /// </summary>
    public void _LockStoryEvents() => LockStoryEvents();
}
