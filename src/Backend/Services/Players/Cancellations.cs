using Game;
using GameMessages;
using static Game.DuvizidLogOffUI;

namespace Backend;

/// <summary>Account deletion. The review takes a minute and turns down minors; names and numbers are checked and then forgotten.</summary>
sealed class Cancellations : Service
{
    const int c_ReviewSeconds = 60, c_DaysAfterWithdrawal = 30;
    const string c_State = "state", c_Since = "since";

    public HttpResponseLogoffInfo Info(HttpRequestLogoffInfo request) => new()
    {
        state = (int)State,
        msg = State switch
        {
            Progress.Refused => "未成年人的账号，请由监护人来申请注销。",
            Progress.Withdrawn => $"您已撤销注销，需要等{DaysToWait}天才能再次注销。",
            _ => "",
        },
    };

    /// <summary>A phone sends no number.</summary>
    public void Apply(HttpRequestLogoff request)
    {
        MustBeFreeToApply();
        string id = request.id?.Trim() ?? "";
        World.Files.Delete(Me.cardPhoto);
        Set(id == "" || IdentityNumber.IsAdult(id, UtcTimeStamp.GetDate(UtcTimeStamp.LocalNow())) ? Progress.Passed : Progress.Refused);
    }

    public void Decide(HttpRequestLogoffCmd request)
    {
        switch ((Command)request.type)
        {
            case Command.Open: MustBeFreeToApply(); break;
            case Command.Withdraw when State is Progress.UnderReview or Progress.Passed: Set(Progress.Withdrawn); break;
            case Command.Confirm when State == Progress.Passed: Close(); break;
            default: throw new Refusal(Problem.NotAllowed);
        }
    }

    /// <summary>No login leads to it again, its phone and name are free for another, and what the player told about themselves is gone.</summary>
    void Close()
    {
        Set(Progress.Closed);
        Me.openID = Tokens.New();
        foreach (Photo photo in Me.space.photos)
        {
            World.Files.Delete(photo.icon);
            World.Files.Delete(photo.full);
        }
        Photos.DropVoice(World);
        World.Files.Delete(Me.cardPhoto);
        Me.space = new();
        Me.address = new();
        (Me.info.isRealName, Me.birthMonth) = (false, 0);
        Me.info.phone = Me.info.description = "";
        Me.loginKey = Me.salt = Me.password = "";
        Me.info.mySpaceAudio = new() { uploadUrl = "" };
        (Me.info.publicInfo.name, Me.info.publicInfo.icon) = (Localization.PlayerGone, $"{NewPlayer.FirstIcon}");
    }

    void MustBeFreeToApply()
    {
        if (State is Progress.UnderReview or Progress.Passed or Progress.Closed) throw new Refusal(Problem.NotAllowed);
        if (State == Progress.Withdrawn) throw new Refusal($"还要等{DaysToWait}天才能再次申请");
    }

    EventRun Run => Me.Always(nameof(Cancellations));
    int SecondsSince => UtcTimeStamp.LocalNow() - Run.Count(c_Since);
    int DaysToWait => c_DaysAfterWithdrawal - SecondsSince / UtcTimeStamp.DAYSECOND;

    /// <summary>The review's result is kept from the start, and told when it is over. Who has withdrawn begins anew after some days.</summary>
    Progress State => (Progress)Run.Count(c_State) switch
    {
        Progress.Passed or Progress.Refused when SecondsSince < c_ReviewSeconds => Progress.UnderReview,
        Progress.Withdrawn when DaysToWait <= 0 => Progress.Applying,
        var state => state,
    };

    void Set(Progress state) => (Run.counts[c_State], Run.counts[c_Since]) = ((int)state, UtcTimeStamp.LocalNow());
}
