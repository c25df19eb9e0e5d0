namespace Tarnwick.Inspector;

public static partial class tavi
{
    /// <summary>
    /// Remembers which header of a page is open. Headers are identified by their position among those drawn inside <c>using
    /// (context.StartContext())</c>.
    /// </summary>
    public sealed class EnterExitContext : ICfgCustom
    {
        private readonly PlayerPrefValue.Int? _playerPref;
        private readonly LogicWrappers.Request checkPlayerPrefs = new();
        private int _currentlyEntered = -1;
        private bool insideUsinglock;

        /// <param name="playerPrefId">A key for the preferences. If set, the open header stays open after a restart.</param>
        public EnterExitContext(string? playerPrefId = null)
        {
            if (string.IsNullOrEmpty(playerPrefId))
                return;
            _playerPref = new("tavi/EntExit/" + playerPrefId, -1);
            checkPlayerPrefs.CreateRequest();
        }

        public static EnterExitContext? CurrentIndexer => Own.CurrentIndexer;

        public StateToken IsAnyEntered => new(GetCurrentlyEnteredInternal() != -1);

        public int CurrentlyEntered
        {
            get
            {
                CheckUsingBlock(nameof(CurrentlyEntered));
                return GetCurrentlyEnteredInternal();
            }

            set
            {
                checkPlayerPrefs.TryUseRequest();
                _currentlyEntered = value;
                OnChanged();
            }
        }

        public StateToken IsCurrentEntered
        {
            get
            {
                CheckUsingBlock(nameof(IsCurrentEntered));
                return new(_currentIndex == CurrentlyEntered);
            }

            set => CurrentlyEntered = value ? _currentIndex : -1;
        }

        public bool CanSkipCurrent => IsAnyEntered && _currentlyEntered != _currentIndex;

        internal int _currentIndex { get; private set; } = -1;

        /// <summary>Whether one of the headers is being drawn. Headers inside it don't count separately.</summary>
        internal bool contextUsed { get; set; }

        public IDisposable StartContext()
        {
            var block = new Block(this, CurrentIndexer, _currentIndex, insideUsinglock, contextUsed);
            (Own.CurrentIndexer, _currentIndex, insideUsinglock, contextUsed) = (this, -1, true, false);
            return block;
        }

        public void Increment() => _currentIndex++;

        /// <summary>Writes the index of the open header. Must be called inside the using block, like all methods that read it.</summary>
        public CfgEncoder Encode() => new CfgEncoder().Add_IfNotNegative("i", CurrentlyEntered);

        public void DecodeInternal(CfgData data)
        {
            CurrentlyEntered = -1;
            data.ToDelegate(DecodeTag);
        }

        public void DecodeTag(string key, CfgData data)
        {
            if (key == "i")
                CurrentlyEntered = data.ToInt();
        }

        internal int GetCurrentlyEnteredInternal()
        {
            if (checkPlayerPrefs.TryUseRequest())
                _currentlyEntered = _playerPref!.GetValue();
            return _currentlyEntered;
        }

        internal void OnChanged() => _playerPref?.SetValue(_currentlyEntered);

        internal void CheckUsingBlock(string function)
        {
            if (!insideUsinglock)
                TwLog.ChillLogger.LogErrorOnce(
                    TwGeneral.F("Calling {0} outside of the Context Using() block", function), "CtxBlck" + function);
        }

        /// <summary>
        /// Restores the previous state when the using block ends. This matters for a page that shows itself, since its context is then
        /// started again inside its own block.
        /// </summary>
        private sealed class Block(EnterExitContext context, EnterExitContext? _previous, int index, bool wasInside, bool wasUsed)
            : IDisposable
        {
            public void Dispose()
            {
                Own.CurrentIndexer = _previous;
                if (context._currentlyEntered > context._currentIndex)
                {
                    Log.Warn("Entered is outside the range, exiting");
                    context.CurrentlyEntered = -1;
                }

                (context.insideUsinglock, context.contextUsed) = (wasInside, wasUsed);
                if (wasInside)
                    context._currentIndex = index;
            }
        }
    }

    internal sealed partial class State
    {
        public EnterExitContext? CurrentIndexer;
    }
}
