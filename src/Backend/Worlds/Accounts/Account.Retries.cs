namespace Backend;

/// <summary>What came of a request, kept so that a retry of it is idempotent.</summary>
sealed class Answered
{
    public string once = "", answer = "";
}

// The client gives up after some seconds, when the servers may still be at work, the answer was lost, or the servers have been started anew. The
// player sends the request again, and what it pays for is paid once.
sealed partial class Account
{
    /// <summary>Those of the last exchange, which is the only one that a client retries. One for each request of a batch.</summary>
    public List<Answered> answered = [];

    public string? AnswerTo(string once) => answered.Find(known => known.once == once)?.answer;

    public void KeepAnswer(string once, string answer)
    {
        // In a batch a number follows the exchange's own name.
        answered.RemoveAll(known => known.once == once || known.once.Split(' ')[0] != once.Split(' ')[0]);
        answered.Add(new Answered { once = once, answer = answer });
    }
}
