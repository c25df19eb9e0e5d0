using System.Threading;

namespace Tovlin.App.Data;

/// <summary>How far the life has come that is on the screen.</summary>
public enum LifeStage
{
    /// <summary>It is whole, and stands still: it has only been loaded, or the game ends.</summary>
    Still = 0,
    Running,

    /// <summary>It is over for good, and the player says goodbye.</summary>
    Over,

    /// <summary>The old life is gone, and the next one has no job, home and money yet. There is nothing that could be saved.</summary>
    Between,
}

/// <summary>The one place that knows whether a life runs. Everything that depends on it asks here.</summary>
public sealed class GameApiDynamicData
{
    private CancellationTokenSource _life = new();

    public LifeStage Stage { get; private set; }

    /// <summary>The game loop goes on while this is true.</summary>
    public bool IsGameCycleActive => Stage == LifeStage.Running;

    /// <summary>Whatever comes later in a life hangs on it, and never comes when the life has ended before.</summary>
    public CancellationToken Life => _life.Token;

    public void Run() => Stage = LifeStage.Running;

    /// <summary>The game is being closed. What is between two lives stays so.</summary>
    public void Stop()
    {
        if (Stage == LifeStage.Running)
            Stage = LifeStage.Still;
    }

    /// <summary>False when none runs: each life ends once.</summary>
    public bool TryEnd()
    {
        if (Stage != LifeStage.Running)
            return false;
        Stage = LifeStage.Over;
        _life.Cancel();
        return true;
    }

    /// <summary>From now on the next life is being made.</summary>
    public void MakeNext()
    {
        Stage = LifeStage.Between;
        _life = new();
    }

    /// <summary>The next life has all that it begins with.</summary>
    public void HaveNext() => Stage = LifeStage.Still;
}
