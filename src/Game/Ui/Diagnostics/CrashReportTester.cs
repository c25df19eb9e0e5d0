using System.Collections;
using Tovlin.Engine.Services;

namespace Tovlin.Ui.Diagnostics;

/// <summary>For developers: crashes the game 40 seconds after its start, to test the crash reports.</summary>
[DeveloperEntry]
public sealed class CrashReportTester : Behaviour
{
    private const float Seconds = 40;

    [DeveloperEntry]
    public void CauseCrash() => World.Outside.CrashReports.ForceCrash((CrashKind)World.Chance.Next(Enum.GetValues<CrashKind>().Length));

    protected override void OnStart() => this.StartRoutine(CrashLater());

    private IEnumerator CrashLater()
    {
        yield return Pause.Seconds(Seconds);
        CauseCrash();
    }
}
