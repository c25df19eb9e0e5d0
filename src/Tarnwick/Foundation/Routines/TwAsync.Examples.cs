using System.Collections;

namespace Tarnwick.Foundation.Routines;

// Routines that a developer can start to see how the others work.
public static partial class TwAsync
{
    public static IEnumerator NestedCoroutine_Test()
    {
        Log.Info(TwGeneral.F("Starting nested coroutine. Frame: {0}", Time.Frame));
        var sum = 0;
        for (var i = 0; i < 1000; i++)
        {
            sum += i;
            yield return CallAgain();
        }

        Log.Info(TwGeneral.F("Done with nested coroutine. Frame: {0}; Result: {1}", Time.Frame, sum));
    }

    public static IEnumerator Coroutine_Test()
    {
        yield return NestedCoroutine_Test();
        for (var i = 0; i < 5; i++)
        {
            Log.Info(TwGeneral.F("{0}: Frame: {1}", i, Time.Frame));
            yield return CallAgain("Asking to execute this function again if we have enough time this frame");
        }

        for (var i = 0; i < 5; i++)
        {
            Log.Info(TwGeneral.F("With wait {0}. Frame: {1}", i, Time.Frame));
            yield return new TimedCoroutine.CallAgainRequest(
                Flow.Delay(300), "Sending communication token that will ask to delay execution by 0.3 seconds");
        }

        Log.Info("Will start Nested Coroutine.");
        Log.Info("Calculating Pi");
        var pi = "";
        yield return CallAfter_Thread(() => pi = CalculatePi_Test(10000), "Now we are calculating Pi in a task");
        Log.Info(TwGeneral.F("Done calculating Pi : {0}", pi));
    }

    /// <summary>The first digits of π, without the decimal point: a long piece of work for a worker thread.</summary>
    public static string CalculatePi_Test(int digits)
    {
        // A spigot: the cells hold π in a number system of fractions; each pass lets one decimal digit drip out.
        var cells = new uint[(10 * digits + 10) / 3 + 2];
        Array.Fill(cells, 20u);
        var found = new uint[digits + 1];
        for (var i = 0; i < found.Length; i++)
        {
            uint carry = 0;
            for (var n = (uint)cells.Length - 1; n > 0; n--)
            {
                var value = cells[n] + carry;
                cells[n] = value % (2 * n + 1) * 10;
                carry = value / (2 * n + 1) * n;
            }

            found[i] = (cells[0] + carry) / 10;
            cells[0] = (cells[0] + carry) % 10 * 10;
        }

        // A digit may come out as ten, which belongs to the one before it.
        for (var i = found.Length - 1; i > 0; i--)
        {
            found[i - 1] += found[i] / 10;
            found[i] %= 10;
        }

        return string.Concat(found.Take(digits));
    }
}
