namespace Tovlin.Engine.Input;

/// <summary>
/// Tracks which of up to 64 keys or buttons are held, and which changed in this frame. One that is pressed and released within a frame
/// counts as both.
/// </summary>
internal sealed class HeldKeys
{
    private ulong held;
    private ulong down;
    private ulong up;

    public bool IsAnyHeld => (held | down) != 0;

    public bool IsHeld(int key) => (held >> key & 1) != 0;

    public bool WentDown(int key) => (down >> key & 1) != 0;

    public bool WentUp(int key) => (up >> key & 1) != 0;

    public void Set(int key, bool isDown)
    {
        var bit = 1UL << key;
        if (isDown == ((held & bit) != 0))
            return;
        held ^= bit;
        if (isDown)
            down |= bit;
        else
            up |= bit;
    }

    public void NextFrame() => down = up = 0;

    public void LetGoOfAll()
    {
        up |= held;
        held = 0;
    }
}
