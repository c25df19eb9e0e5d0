using System.Collections;

namespace Tarnwick.Foundation.Routines;

// Example routines that a developer can start.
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

    /// <summary>Calculates the first digits of π, without the decimal point. An example of long work for a worker thread.</summary>
    public static string CalculatePi_Test(int digits)
    {
        // A spigot algorithm: the cells contain π in a number system with changing bases, and each pass gives the next decimal digit.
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

        // A digit may come out as ten. The one is then carried to the digit before it.
        for (var i = found.Length - 1; i > 0; i--)
        {
            found[i - 1] += found[i] / 10;
            found[i] %= 10;
        }

        return string.Concat(found.Take(digits));
    }
}
