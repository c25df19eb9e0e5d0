namespace Tovlin.Engine.Motion;

/// <summary>
/// Tweens, waits and calls on one timeline. Add tweens in the same frame in which they are made, as they would otherwise start by
/// themselves. From then on only the sequence moves them.
/// </summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> parts = [];
    private double length;
    private double lastStart;
    private long shownLeg;
    private double shown;

    public Sequence()
        : base(null, null) => Pace = new(Ease.Linear);

    /// <summary>The length of one round, in seconds.</summary>
    public double Seconds => length;

    internal override double Length => length;

    /// <summary>Adds a tween that starts after everything added so far.</summary>
    public Sequence Append(Tween tween) => Insert(length, tween);

    /// <summary>Adds a tween that starts together with the part added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(double at, Tween tween)
    {
        if (tween.TakePrevious() is { } first)
        {
            Insert(at, first);
            at += first.Total;
        }

        tween.Parent = this;
        Add(new(at, tween, null), tween.Total);
        return this;
    }

    public Sequence Wait(double seconds)
    {
        lastStart = length;
        length += seconds;
        return this;
    }

    public Sequence Call(Action action) => InsertCall(length, action);

    public Sequence InsertCall(double at, Action action)
    {
        Add(new(at, null, action), 0);
        return this;
    }

    private protected override void OnBegin()
    {
        // Tweens that move towards the present value must show their start now, or the object would be seen at its end first.
        foreach (var part in parts)
            part.Tween?.ShowEarly();
    }

    private protected override void ShowLeg(long leg, double seconds, bool back)
    {
        for (; shownLeg < leg; shownLeg++)
        {
            GoTo(Returns && shownLeg % 2 == 1 ? 0 : length);
            if (!Returns)
                GoTo(0);
        }

        if (length > 0)
            seconds = Pace.At((float)(seconds / length)) * length;
        GoTo(back ? length - seconds : seconds);
    }

    private protected override void OnKilled()
    {
        foreach (var part in parts)
            part.Tween?.Kill();
    }

    private void Add(Part part, double seconds)
    {
        // Parts that begin at the same time keep the order in which they were added.
        var place = parts.Count;
        while (place > 0 && parts[place - 1].Start > part.Start)
            place--;
        parts.Insert(place, part);
        lastStart = part.Start;
        length = Math.Max(length, part.Start + seconds);
    }

    private void GoTo(double seconds)
    {
        var forward = seconds >= shown;
        shown = seconds;
        if (forward)
            GoForward(seconds);
        else
            GoBack(seconds);
    }

    private void GoForward(double seconds)
    {
        for (var i = 0; i < parts.Count && IsActive; i++)
        {
            var part = parts[i];
            if (part.Start > seconds + TimeTolerance)
                return;
            if (part.IsDone)
                continue;
            part.HasBegun = true;
            part.IsDone = part.Tween is null || !part.Tween.IsActive || part.Tween.Show((seconds - part.Start) * part.Tween.TimeScale);
            if (part.IsDone)
                Finish(part);
        }
    }

    private void GoBack(double seconds)
    {
        for (var i = parts.Count - 1; i >= 0 && IsActive; i--)
        {
            var part = parts[i];
            if (!part.HasBegun || part.Start + (part.Tween?.Total ?? 0) < seconds)
                continue;
            if (part.Tween is { IsActive: true } tween)
                tween.Show(Math.Max(seconds - part.Start, 0) * tween.TimeScale);
            part.IsDone = false;
            part.HasBegun = part.Start < seconds;
        }
    }

    private void Finish(Part part)
    {
        RunCallback(part.Call, "calling from");
        if (part.Tween is not { IsActive: true } tween)
            return;
        tween.Finish();
        if (!tween.IsRepeated)
            tween.Kill();
    }

    private sealed class Part(double start, Tween? tween, Action? call)
    {
        public double Start => start;

        public Tween? Tween => tween;

        public Action? Call => call;

        public bool HasBegun { get; set; }

        public bool IsDone { get; set; }
    }
}
