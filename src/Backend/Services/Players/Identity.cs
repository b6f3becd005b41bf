using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// Who a player really is, and the end of an account. Names and numbers are checked and then forgotten: only that they were right is kept.
/// </summary>
sealed class Identity : Service
{
    const int c_Verified = 0, c_NotVerified = 1, c_Wrong = 2, c_TriesADay = 3, c_NumberLength = 18, c_AwardWaits = 1;
    const int c_UnderReview = 1, c_Passed = 3, c_Withdrawn = 4, c_Closed = 5, c_ReviewSeconds = 60, c_Withdraw = 1, c_Confirm = 2;
    const string c_Tries = "identity", c_Award = "award", c_State = "state", c_Since = "since";

    public HttpResponseRealNameInfo Known(HttpRequestRealNameInfo request) => new()
    {
        state = Me.info.isRealName ? c_Verified : c_NotVerified, times = TriesLeft,
    };

    public HttpResponseRealNameInfo Verify(HttpRequestRigorousRealName request)
    {
        if (TriesLeft <= 0) throw new Refusal(Problem.NoMoreToday);
        Me.CountToday(c_Tries);
        Me.info.isRealName |= IsPlausible(request.playerName, request.playerID);
        return new() { state = Me.info.isRealName ? c_Verified : c_Wrong, times = TriesLeft };
    }

    public HttpResponseRealNameRegister Register(HttpRequestRealNameRegister request)
    {
        if (request.playerAge <= 0 && !IsPlausible(request.playerRealName, request.playerRealID)) throw new Refusal(Problem.NameUnfit);
        Me.info.isRealName = true;
        return new() { nameRegisterTime = UtcTimeStamp.LocalNow() };
    }

    public HttpRequestRealNameAward Award(HttpRequestRealNameInit request) =>
        new() { receiveSt = Me.info.isRealName && Run.Count(c_Award) == 0 ? c_AwardWaits : 0, awards = [Luck.Item(Account.Diamonds, 30)] };

    public void ReceiveAward(HttpRequestReceiveRealNameAward request)
    {
        if (!Me.info.isRealName) throw new Refusal(Problem.NotYetClaimable);
        Run.Once(c_Award);
        Me.Grant(Account.Diamonds, 30);
    }

    public HttpResponseLogoffInfo Closing(HttpRequestLogoffInfo request) => new() { state = State, msg = State == c_Withdrawn ? "您已撤销注销申请。" : "" };

    public void Close(HttpRequestLogoff request)
    {
        if (State is c_UnderReview or c_Passed or c_Closed) throw new Refusal(Problem.AlreadyClaimed);
        (Run.counts[c_State], Run.counts[c_Since]) = (c_UnderReview, UtcTimeStamp.LocalNow());
    }

    /// <summary>A closed account is found by nobody again: the next login begins a new one.</summary>
    public void Decide(HttpRequestLogoffCmd request)
    {
        if (request.type == c_Withdraw && State is c_UnderReview or c_Passed) Run.counts[c_State] = c_Withdrawn;
        else if (request.type == c_Confirm)
        {
            if (State != c_Passed) throw new Refusal(Problem.NotYetClaimable);
            Run.counts[c_State] = c_Closed;
            World.State.players.Find(player => player.openID == Me.openID)?.openID = "";
        }
    }

    EventRun Run => Me.Always(nameof(Identity));
    int TriesLeft => c_TriesADay - Me.Today(c_Tries);

    /// <summary>The review takes a minute.</summary>
    int State => Run.Count(c_State) == c_UnderReview && UtcTimeStamp.LocalNow() - Run.Count(c_Since) >= c_ReviewSeconds ? c_Passed : Run.Count(c_State);

    static bool IsPlausible(string? name, string? number) =>
        name?.Trim().Length >= 2 && number?.Trim() is { Length: c_NumberLength } id && id[..^1].All(char.IsAsciiDigit)
            && (char.IsAsciiDigit(id[^1]) || id[^1] is 'X' or 'x');
}
