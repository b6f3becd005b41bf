using Engine;
using GameMessages;

namespace Backend;

/// <summary>Thrown anywhere while a request is answered: nothing of it happens, and the client gets the reason.</summary>
sealed class Refusal(Problem problem, string words = "") : Exception(words == "" ? problem.ToString() : words)
{
    /// <summary>The client shows these words as a tip, and the player stays.</summary>
    public Refusal(string words) : this(Problem.Explained, words) { }

    public HttpResponseBase Answer => new() { errorCode = (int)problem, errorMsg = words };

    /// <summary>A link's records have no room for words, so a reason there needs a row in the table of errors.</summary>
    public int CodeForLink()
    {
        if (words != "") Log.Error($"A link can't say \"{words}\"");
        return (int)problem;
    }
}
