/*
 * Adds tuple overloads of Equal to xUnit's assertions, so that one assertion can check several
 * values and name the ones that differ. The compiler passes the source text of the actual
 * argument, Compare lets xUnit decide on equality, and only after a failure does Members cut that
 * text into one name per value.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Xunit.Sdk;

namespace Tests;

/// <summary>xUnit's assertions. Where two tuples differ, the message says what differs: "door.Active is False, not True".</summary>
[StackTraceHidden]
abstract class Assert : Xunit.Assert
{
    public static void Equal<T1, T2>((T1, T2) expected, (T1, T2) actual, [CallerArgumentExpression(nameof(actual))] string source = "") =>
        Compare(expected, actual, source);

    public static void Equal<T1, T2, T3>((T1, T2, T3) expected, (T1, T2, T3) actual, [CallerArgumentExpression(nameof(actual))] string source = "") =>
        Compare(expected, actual, source);

    public static void Equal<T1, T2, T3, T4>((T1, T2, T3, T4) expected, (T1, T2, T3, T4) actual, [CallerArgumentExpression(nameof(actual))] string source = "") =>
        Compare(expected, actual, source);

    public static void Equal<T1, T2, T3, T4, T5>((T1, T2, T3, T4, T5) expected, (T1, T2, T3, T4, T5) actual,
        [CallerArgumentExpression(nameof(actual))] string source = "") => Compare(expected, actual, source);

    /// <summary>
    /// ITuple gives Length and access by index, so one method serves tuples of each size above.
    /// </summary>
    static void Compare<T>(T expected, T actual, string source) where T : ITuple
    {
        try { Xunit.Assert.Equal(expected, actual); }
        catch (EqualException)
        {
            string[] names = Members(source);
            IEnumerable<string> faults = Enumerable.Range(0, expected.Length).Where(i => !object.Equals(expected[i], actual[i])).Select(i =>
            {
                // If the tuple came from a variable, or the text splits into a different number of
                // parts, the values are numbered instead: "pair, value 2, is 5, not 4".
                string name = names.Length == expected.Length ? names[i] : $"{source}, value {i + 1},";
                return $"{name} is {ArgumentFormatter.Format(actual[i])}, not {ArgumentFormatter.Format(expected[i])}";
            });
            Fail(string.Join('\n', faults));
        }
    }

    /// <summary>Of "(a, b(c, d))" a and b(c, d).</summary>
    static string[] Members(string tuple)
    {
        if (tuple is not ['(', .. string inside, ')']) return [];
        // The lambda below changes depth as it goes, so the letters have to be visited once and in
        // order, which the spread into an array does.
        int depth = 0;
        char[] apart = [.. inside.Select(letter =>
        {
            if (letter is '(' or '[' or '{') depth++;
            else if (letter is ')' or ']' or '}') depth--;
            // Only commas outside all brackets become separators. In "a, b(c, d)" the first is at
            // depth 0 and splits, the second is at depth 1 and stays.
            return letter == ',' && depth == 0 ? '\0' : letter;
        })];
        return new string(apart).Split('\0', StringSplitOptions.TrimEntries);
    }
}
