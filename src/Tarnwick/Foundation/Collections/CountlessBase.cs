namespace Tarnwick.Foundation.Collections;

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
        DiscardCascade(_root, depth);
        Reset();
    }

    /// <summary>All indexes in ascending order, and the numbers of their fruits: for objects, where they lie in the store.</summary>
    public void GetAllOrdered(out List<int> inds, out List<int> vals)
    {
        var fruits = GetAllFruits();
        (inds, vals) = (fruits.ConvertAll(static f => f.Index), fruits.ConvertAll(static f => f.Value));
    }

    /// <summary>Begins anew with an empty root; what hung on the old one is dropped.</summary>
    protected void Reset()
    {
        _root = GetNewBranch();
        (depth, max, count, lastFreeIndex) = (0, BranchSize, 0, 0);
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
        if (index >= 0 && index < max && RemoveBelow(_root, index, max / BranchSize))
            TryReduceDepth();
    }

    /// <summary>Drops roots that have nothing but their first child.</summary>
    protected void TryReduceDepth()
    {
        while (depth > 0 && _root.value <= 1 && _root.br![0] is { } onlyChild)
        {
            (_root.br[0], _root.value) = (null, 0);
            (_branchPool ??= new()).Push(_root);
            _root = onlyChild;
            depth--;
            max /= BranchSize;
        }
    }

    protected void DiscardFruit(VariableBranch branch, int slot)
    {
        (_fruitPool ??= new()).Push(Detach(branch, slot));
        count--;
    }

    /// <summary>For a child that has been emptied.</summary>
    protected static void DiscardBranch(VariableBranch branch, int slot)
    {
        var child = branch.br![slot]!;
        if (child.value != 0)
            Log.Error($"Value is {child.value} on delete ");
        Array.Clear(child.br!);
        (_branchPool ??= new()).Push(Detach(branch, slot));
    }

    /// <summary>Puts all that hangs below a branch back into the pools.</summary>
    /// <param name="level">0 for a branch that carries fruits.</param>
    protected void DiscardCascade(VariableBranch branch, int level)
    {
        for (var slot = 0; slot < BranchSize; slot++)
        {
            if (branch.br![slot] is not { } child)
                continue;
            if (level == 0)
            {
                DiscardFruit(branch, slot);
                continue;
            }

            DiscardCascade(child, level - 1);
            DiscardBranch(branch, slot);
        }
    }

    /// <summary>All indexes in use, in ascending order, with the numbers of their fruits.</summary>
    protected List<(int Index, int Value)> GetAllFruits()
    {
        var found = new List<(int, int)>();
        Collect(_root, depth, 0, max, found);
        return found;
    }

    protected static VariableBranch GetNewBranch() =>
        _branchPool?.TryPop(out var spare) == true ? spare : new() { br = new VariableBranch[BranchSize] };

    private static void Collect(VariableBranch branch, int level, int start, int range, List<(int Index, int Value)> found)
    {
        if (level == 0 && range != BranchSize)
            Log.Info("Error in range: " + range);
        for (var slot = 0; slot < BranchSize; slot++)
        {
            if (branch.br![slot] is not { } child)
                continue;
            if (level == 0)
                found.Add((start + slot, child.value));
            else
                Collect(child, level - 1, start + slot * (range / BranchSize), range / BranchSize, found);
        }
    }

    private static VariableBranch Detach(VariableBranch branch, int slot)
    {
        var child = branch.br![slot]!;
        (branch.br[slot], child.value) = (null, 0);
        branch.value--;
        return child;
    }

    protected VariableBranch GetNewFruit()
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
            DiscardFruit(branch, slot);
        else if (RemoveBelow(child, index % range, range / BranchSize) && child.value == 0)
            DiscardBranch(branch, slot);
        return branch.br[slot] is null;
    }

    /// <summary>A branch with its eight children, or a fruit, which has none.</summary>
    protected sealed class VariableBranch
    {
        /// <summary>A branch's number of children, or whatever a fruit holds.</summary>
        public int value;

        public VariableBranch?[]? br;
    }
}
