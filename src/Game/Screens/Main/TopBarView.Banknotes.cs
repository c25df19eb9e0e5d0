using System.Numerics;

namespace Tovlin.Screens.Main;

/// <content>Banknotes that fly to the money after a day with a profit, and away from it after a day with a loss.</content>
public sealed partial class TopBarView
{
    private const float FlightTime = 0.8f;
    private const float FadeTime = 0.1f;

    /// <param name="time">Seconds between two banknotes.</param>
    /// <param name="steps">How many fly.</param>
    /// <param name="spent">Whether the banknotes fly away from the money.</param>
    public void RunSalaryAnimation(float time, int steps, bool spent) =>
        (spent ? SpentSalaryAnimation(time, steps) : AddSalaryAnimation(time, steps)).Forget("banknotes that fly");

    private void InitPool() => _moneyPool ??= new(MoneyTemplate, Object);

    private void PlayTransaction(double result)
    {
        if (result > 0)
            RunSalaryAnimation(0.15f, 1, spent: false);
        else if (result < 0)
            RunSalaryAnimation(0.3f, 4, spent: true);
    }

    private Task AddSalaryAnimation(float time, int steps) => Repeat(time, steps, () => Fly(IncomeTarget, MoneyTarget, fadesOut: false));

    private Task SpentSalaryAnimation(float time, int steps) => Repeat(time, steps, () => Fly(MoneyTarget, IncomeTarget, fadesOut: true));

    private async Task Repeat(float time, int steps, Action fly)
    {
        for (var i = 0; i < steps && this.Exists(); i++)
        {
            fly();
            await Flow.Delay(time * 1000);
        }
    }

    private void Fly(Placement from, Placement to, bool fadesOut)
    {
        var note = _moneyPool!.Spawn();
        // Behind the counters, so that no number is ever covered.
        note.Object.SiblingIndex = 1;
        note.Color = Color.White.WithAlpha(0);
        (note.Placement.LocalScale, note.Placement.LocalRotation) = (Vector3.One, Vector3.Zero);
        note.Placement.Position = MiddleOf(from);

        // The calm frame rate is enough, and this happens every day.
        note.FadeTo(1, FadeTime).Calmly();
        note.Placement.MoveWorldTo(MiddleOf(to), FlightTime).Calmly().OnComplete(() =>
        {
            if (fadesOut)
                note.FadeTo(0, FadeTime).OnComplete(() => _moneyPool.ReturnToPool(note));
            else
                _moneyPool.ReturnToPool(note);
        });
    }

    private static Vector3 MiddleOf(Placement target) => target.ToWorld(new(target.Rect.Center, 0));
}
