namespace Tarnwick.Foundation.Collections;

/// <summary>
/// An unlimited array that uses memory only for entries that are set. A tree with eight children per branch leads to each index. The
/// records at its ends, called fruits, each store a number. All arrays of a thread share pools of unused records.
/// </summary>
public abstract partial class CountlessBase : IGotCount
{
    public const int BranchSize = 8;

    /// <summary>The number of indexes at which the tree stops growing.</summary>
    private const int MaxIndexes = 1 << 30;

    [ThreadStatic]
    private static Stack<VariableBranch>? _branchPool;

    [ThreadStatic]
    private static Stack<VariableBranch>? _fruitPool;

    private VariableBranch _root = GetNewBranch();

    /// <summary>The number of branch levels above the lowest one.</summary>
    protected internal int depth { get; private set; }

    /// <summary>The number of indexes that the tree can hold at its present depth.</summary>
    protected internal int max { get; private set; } = BranchSize;

    /// <summary>The number of fruits.</summary>
    protected int count { get; set; }

    /// <summary>Where the search for a free index starts. It never gets smaller.</summary>
    protected int firstFree { get; set; }

    /// <summary>The index at which the developer page adds a new element. It is part of the Cfg text.</summary>
    protected int lastFreeIndex { get; set; }

    protected bool IsRootEmpty => _root.value == 0;

    public virtual int GetCount() => count;

    public virtual bool IsDefault => count == 0;

    public virtual void Clear()
    {
        DiscardCascade(_root, depth);
        Reset();
    }

    /// <summary>
    /// Returns all indexes in ascending order, with the numbers in their fruits. For arrays of objects, these are the places in the
    /// storage.
    /// </summary>
    public void GetAllOrdered(out List<int> inds, out List<int> vals)
    {
        var fruits = GetAllFruits();
        (inds, vals) = (fruits.ConvertAll(static f => f.Index), fruits.ConvertAll(static f => f.Value));
    }

    /// <summary>Starts again with an empty tree.</summary>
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

    /// <summary>Returns the fruit at an index and creates it if it is missing. Returns null if the index is out of range.</summary>
    protected VariableBranch? FindOrCreate(int index)
    {
        if (index is < 0 or >= MaxIndexes)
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

    /// <summary>Removes a fruit, the branches that are empty without it, and levels that aren't needed then.</summary>
    protected void Remove(int index)
    {
        if (index >= 0 && index < max && RemoveBelow(_root, index, max / BranchSize))
            TryReduceDepth();
    }

    /// <summary>Removes the root as long as it has only its first child.</summary>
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

    /// <summary>Returns an emptied child of a branch to the pool.</summary>
    protected static void DiscardBranch(VariableBranch branch, int slot)
    {
        var child = branch.br![slot]!;
        if (child.value != 0)
            Log.Error($"Value is {child.value} on delete ");
        Array.Clear(child.br!);
        (_branchPool ??= new()).Push(Detach(branch, slot));
    }

    /// <summary>Returns everything below a branch to the pools.</summary>
    /// <param name="level">The level of the branch; 0 for a branch with fruits.</param>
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

    /// <summary>Returns all used indexes in ascending order, with the numbers in their fruits.</summary>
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

    /// <summary>Adds a level at the top. The present tree moves below the first slot of the new root.</summary>
    private void Grow()
    {
        var root = GetNewBranch();
        root.br![0] = _root;
        root.value = 1;
        _root = root;
        depth++;
        max *= BranchSize;
    }

    /// <summary>Removes a fruit below a branch. Returns true if that has freed a slot of this branch.</summary>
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

    /// <summary>A branch with eight children, or a fruit, which has none.</summary>
    protected sealed class VariableBranch
    {
        /// <summary>The number of a branch's children, or the number that a fruit stores.</summary>
        public int value;

        public VariableBranch?[]? br;
    }
}
