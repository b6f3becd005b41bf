using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// Who a player really is, and the end of an account. Names and numbers are checked and then forgotten: only the month of birth is kept.
/// </summary>
sealed class Identity : Service
{
    const int c_Verified = 0, c_NotVerified = 1, c_Wrong = 2, c_TriesADay = 3, c_AwardWaits = 1;
    const int c_UnderReview = 1, c_Passed = 3, c_Withdrawn = 4, c_Closed = 5, c_ReviewSeconds = 60, c_Withdraw = 1, c_Confirm = 2;
    const string c_Tries = "identity", c_Award = "award", c_State = "state", c_Since = "since";

    public HttpResponseRealNameInfo Known(HttpRequestRealNameInfo request) => new()
    {
        state = Me.info.isRealName ? c_Verified : Me.Today(c_Tries) > 0 ? c_Wrong : c_NotVerified, times = TriesLeft,
    };

    public HttpResponseRealNameInfo Verify(HttpRequestRigorousRealName request)
    {
        if (TriesLeft <= 0) throw new Refusal(Problem.NoMoreToday);
        Me.CountToday(c_Tries);
        if (!Me.info.isRealName && Birthday(request.playerName, request.playerID) is { } born) Me.RegisterBirthday(born);
        return new() { state = Me.info.isRealName ? c_Verified : c_Wrong, times = TriesLeft };
    }

    public HttpResponseRealNameRegister Register(HttpRequestRealNameRegister request)
    {
        // Or a minor could register again as somebody older.
        if (Me.info.isRealName) return new() { nameRegisterTime = Me.PlaysUntil };
        if (request.playerAge > 0) Me.RegisterAge(request.playerAge);
        else Me.RegisterBirthday(Birthday(request.playerRealName, request.playerRealID) ?? throw new Refusal(Problem.NotOnSale, Localization.NameRegisterError));
        return new() { nameRegisterTime = Me.PlaysUntil };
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

    public override void Furnish()
    {
        Me.RegisterAge(30);
        Run.Add(c_Award);
    }

    EventRun Run => Me.Always(nameof(Identity));
    int TriesLeft => c_TriesADay - Me.Today(c_Tries);

    /// <summary>The review takes a minute.</summary>
    int State => Run.Count(c_State) == c_UnderReview && UtcTimeStamp.LocalNow() - Run.Count(c_Since) >= c_ReviewSeconds ? c_Passed : Run.Count(c_State);

    /// <summary>Null where name or number can't be right.</summary>
    static DateTime? Birthday(string? name, string? number) => name?.Trim().Length >= 2 && number != null && IdentityNumber.IsValid(number)
        && IdentityNumber.Birthday(number) is { } born && born < UtcTimeStamp.GetDate(UtcTimeStamp.LocalNow()) ? born : null;
}
