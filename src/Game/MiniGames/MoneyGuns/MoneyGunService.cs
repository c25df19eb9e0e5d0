/*
 * Keeps the money gun's energy and totals in the shared dynamic data. The constructor hooks it
 * into saving and loading; a load, also one after a death, restores the totals and restarts the
 * session figures at zero.
 */
namespace Tovlin.MiniGames.MoneyGuns;

/// <summary>Refills the money gun with time and saves its totals.</summary>
public sealed class MoneyGunService : IService
{
    private readonly MoneyGunContainer.Dynamic _dynamic;

    public MoneyGunService(Context context)
    {
        _dynamic = context.DynamicData.MoneyGun;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
    }

    /// <summary>Adds a shot. Called once a second.</summary>
    public void Update() => _dynamic.Energy = Math.Min(_dynamic.Energy + 1, _dynamic.MaxEnergy);

    /// <summary>
    /// This save holds neither the energy nor the session figures, only the two totals.
    /// </summary>
    private void OnSave(PersistentData data) =>
        data.MoneyGun = new() { TotalEarnedMoney = _dynamic.TotalEarnedMoney, TotalSpentTime = _dynamic.TotalSpentTime };

    private void OnLoad(PersistentData data)
    {
        (_dynamic.SpentTime, _dynamic.TotalSpentTime) = (0, data.MoneyGun.TotalSpentTime);
        (_dynamic.EarnedMoney, _dynamic.TotalEarnedMoney) = (0, data.MoneyGun.TotalEarnedMoney);
    }
}
