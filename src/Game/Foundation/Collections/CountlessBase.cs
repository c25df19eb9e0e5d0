namespace Tovlin.Foundation.Collections;

/// <summary>
/// An endless array that takes room only where something is stored. A tree with eight children a branch leads to each index;
/// the records at its ends, the fruits, hold one number each. Both kinds of records are used again by all arrays of a thread.
/// </summary>
public abstract partial class CountlessBase : IGotCount
{
    public const int BranchSize = 8;

    /// <summary>The tree can't grow beyond this.</summary>
    private const int MostIndexes = 1 << 30;

    [ThreadStatic]
    private static Stack<VariableBranch>? _branchPool;

    [ThreadStatic]
    private static Stack<VariableBranch>? _fruitPool;

    private VariableBranch _root = GetNewBranch();

    /// <summary>Levels of branches above the lowest one.</summary>
    protected internal int depth { get; private set; }

    /// <summary>The first index that the tree can't hold as it is.</summary>
    protected internal int max { get; private set; } = BranchSize;

    /// <summary>Number of fruits.</summary>
    protected int count { get; set; }

    /// <summary>Where arrays that fill themselves begin to look for a free index. It only grows.</summary>
    protected int firstFree { get; set; }

    /// <summary>Where the developer page puts a new element. Part of the text form.</summary>
    protected int lastFreeIndex { get; set; }

    protected bool IsRootEmpty => _root.value == 0;

    public virtual int GetCount() => count;

    public virtual bool IsDefault => count == 0;

    public virtual void Clear()
    {
        Discard(_root);
        _root = GetNewBranch();
        depth = 0;
        max = BranchSize;
        count = 0;
        lastFreeIndex = 0;
    }

    protected VariableBranch? Find(int index)
    {
        if (index < 0 || index >= max)
            return null;
        var found = _root;
        for (var range = max / BranchSize; found is not null && range > 0; range /= BranchSize)
        {
            found = found.br![index / range];
            index %= range;
        }

        return found;
    }

    /// <summary>The fruit at an index, made when it was missing; null for an index that no array can have.</summary>
    protected VariableBranch? FindOrCreate(int index)
    {
        if (index is < 0 or >= MostIndexes)
            return null;
        while (index >= max)
            Grow();
        var branch = _root;
        for (var range = max / BranchSize; range > 0; range /= BranchSize)
        {
            ref var child = ref branch.br![index / range];
            if (child is null)
            {
                child = range == 1 ? GetNewFruit() : GetNewBranch();
                branch.value++;
            }

            branch = child;
            index %= range;
        }

        return branch;
    }

    /// <summary>Removes a fruit with the branches that it leaves empty, and levels that are no longer needed.</summary>
    protected void Remove(int index)
    {
        if (index < 0 || index >= max || !RemoveBelow(_root, index, max / BranchSize))
            return;
        while (depth > 0 && _root.value <= 1 && _root.br![0] is { } onlyChild)
        {
            Discard(_root, 0);
            _root = onlyChild;
            depth--;
            max /= BranchSize;
        }
    }

    /// <summary>All indexes in use, in ascending order, with the numbers of their fruits.</summary>
    protected List<(int Index, int Value)> GetAllFruits()
    {
        var found = new List<(int, int)>();
        Collect(_root, 0, max / BranchSize, found);
        return found;
    }

    private static VariableBranch GetNewBranch() =>
        _branchPool?.TryPop(out var spare) == true ? spare : new() { br = new VariableBranch[BranchSize] };

    private static void Collect(VariableBranch branch, int start, int range, List<(int Index, int Value)> found)
    {
        for (var slot = 0; slot < BranchSize; slot++)
        {
            if (branch.br![slot] is not { } child)
                continue;
            var index = start + slot * range;
            if (range == 1)
                found.Add((index, child.value));
            else
                Collect(child, index, range / BranchSize, found);
        }
    }

    /// <summary>Puts a record and all below it back into the pools, save what hangs in one slot.</summary>
    private static void Discard(VariableBranch branch, int keptSlot = -1)
    {
        for (var slot = 0; slot < branch.br?.Length; slot++)
        {
            if (slot != keptSlot && branch.br[slot] is { } child)
                Discard(child);
            branch.br[slot] = null;
        }

        branch.value = 0;
        (branch.br is null ? _fruitPool ??= new() : _branchPool ??= new()).Push(branch);
    }

    private VariableBranch GetNewFruit()
    {
        count++;
        return _fruitPool?.TryPop(out var spare) == true ? spare : new();
    }

    /// <summary>One more level on top; all there is moves below its first slot.</summary>
    private void Grow()
    {
        var root = GetNewBranch();
        root.br![0] = _root;
        root.value = 1;
        _root = root;
        depth++;
        max *= BranchSize;
    }

    /// <summary>True when a slot of this branch has become free.</summary>
    private bool RemoveBelow(VariableBranch branch, int index, int range)
    {
        var slot = index / range;
        if (branch.br![slot] is not { } child)
            return false;
        if (range == 1)
            count--;
        else if (!RemoveBelow(child, index % range, range / BranchSize) || child.value > 0)
            return false;
        Discard(child);
        branch.br[slot] = null;
        branch.value--;
        return true;
    }

    /// <summary>A branch with its eight children, or a fruit, which has none.</summary>
    protected sealed class VariableBranch
    {
        /// <summary>A branch's number of children, or whatever a fruit holds.</summary>
        public int value;

        public VariableBranch?[]? br;
    }
}
