/*
 * Lets a player change name, sex, age, description, area, picture, frame and speech bubble, and
 * checks texts before they are used. Each change is judged first and written to Me afterwards, so
 * a Refusal thrown here leaves the profile as it was. Names pass through NameFrom and IsFitName,
 * descriptions and checked messages through Clean, which masks listed words. When a frame or
 * bubble is changed, the one worn before may be remembered in Me.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>What players say about themselves.</summary>
sealed class Profiles : Service
{
    const int c_FreeNames = 1, c_NamePrice = 50, c_LongestDescription = 200, c_LongestArea = 50;

    /// <summary>What will be seen of a name that somebody chooses.</summary>
    internal static string NameFrom(string? chosen) => Engine.Invisible.Without(chosen?.Trim() ?? "");

    internal static bool IsFitName(string name) => GameSettings.FaultOf(name) == null;

    /// <summary>
    /// The name is cut down by NameFrom before it is judged and compared, so two names that differ
    /// only in invisible characters count as the same. The comparison with other players is exact,
    /// including upper and lower case.
    /// </summary>
    public HttpResponseResetAccountName Rename(HttpRequestResetAccountName request)
    {
        string name = NameFrom(request.newAccountName);
        if (!IsFitName(name)) throw new Refusal(Problem.NameUnfit);
        if (World.People.Find(name) != null || World.Players.Any(other => other.info.publicInfo.name == name))
            throw new Refusal(Problem.NameInUse, "这个名字已经有人用了，换一个吧");
        // The price depends on the count before this change: 0 with no renames yet, 50 from the
        // second on. Raising the count first would charge for the free one.
        Me.Spend(Account.Diamonds, Me.renames < c_FreeNames ? 0 : c_NamePrice);
        Me.renames++;
        Me.isNameTaken = false;
        Me.info.publicInfo.name = name;
        return new() { newAccountName = name };
    }

    /// <summary>
    /// The price is reported even while a free change is left. After three changes, 1 - 3 is lifted
    /// to 0.
    /// </summary>
    public HttpResponseChangeAccountNameInfo RenamePrice(HttpRequestGetChangeAccountNameInfo request) =>
        new() { diamonds = c_NamePrice, freeCount = Math.Max(0, c_FreeNames - Me.renames), changedCount = Me.renames };

    public HttpResponseResetSexAge SexAndAge(HttpRequestResetSexAge request)
    {
        // Values out of range are moved to the nearest limit, not refused: an age of 150 is stored
        // as 120. The answer therefore carries what was stored.
        Me.info.publicInfo.sex = Math.Clamp(request.sex, 0, 1);
        Me.info.publicInfo.age = Math.Clamp(request.age, 0, 120);
        return new() { sex = Me.info.publicInfo.sex, age = Me.info.publicInfo.age };
    }

    public void Describe(HttpRequestChangeDescription request)
    {
        string text = request.description ?? "";
        if (text.Length > c_LongestDescription) throw new Refusal(Problem.NameUnfit);
        text = Clean(text);
        // Compared after masking, so sending the same text again doesn't tell the guild twice. An
        // emptied description is saved without news.
        if (text == Me.info.description) return;
        Me.info.description = text;
        if (text != "") World.Chat.TellGuild(Me, ChatType.NEW_FEELING);
    }

    /// <summary>The area goes with the name into the records of matches and rooms, which hold only so much.</summary>
    public void Area(HttpRequestSaveIpAndArea request)
    {
        // The limit applies to what is left once the country's name is taken out.
        string area = (request.area ?? "").Replace(RegionAnswers.HomeCountry, "");
        Me.info.publicInfo.area = area.Length <= c_LongestArea ? area : throw new Refusal(Problem.Unreadable);
    }

    /// <summary>Type 0 is one of the game's own pictures, 1 a photo; 2 puts a frame around the picture, or none for 0.</summary>
    public void Picture(HttpRequestChangePlayerIcon request)
    {
        // An owned picture counts while its time left is anything but 0, negative values included.
        // Pictures are stored as their number, photos as an address.
        if (request.type == 0 && (request.id is >= 1 and <= HeadIconInfo.LastFree
            || Array.Exists(Me.info.headIconOwned, icon => icon.id == request.id && icon.expiredTimeLeft != 0))) Me.info.publicInfo.icon = $"{request.id}";
        else if (request.type == 1 && Me.space.photos.Find(photo => photo.id == request.id) is { State: PhotoReviewState.Passed } photo)
            Me.info.publicInfo.icon = World.Address + photo.icon;
        else if (request.type == 2 && (request.id == 0 || Array.Exists(Me.info.headBoxesOwned, box => box.id == request.id && box.expiredTimeLeft != 0)))
        {
            int worn = Me.info.publicInfo.curHeadBox;
            // A worn frame that the owned list doesn't hold with a time stamp of 0 or more would
            // be lost by the change, so its number is kept in ownFrame. Choosing the worn frame
            // again leaves ownFrame alone.
            if (worn != request.id && !Array.Exists(Me.info.headBoxesOwned, box => box.id == worn && box.expiredTimeStamp >= 0)) Me.ownFrame = worn;
            Me.info.publicInfo.curHeadBox = request.id;
        }
        else throw new Refusal(Problem.NotEnoughItems);
    }

    public void Bubble(HttpRequestChangeBubble request)
    {
        if (request.Id != 0 && !Array.Exists(Me.info.bubbleBoxesOwned, box => box.id == request.Id && box.isValid)) throw new Refusal(Problem.NotEnoughItems);
        int worn = Me.info.currentBubbleBox;
        if (worn != request.Id && !Array.Exists(Me.info.bubbleBoxesOwned, box => box.id == worn && box.expiredTimeStamp >= 0)) Me.ownBubble = worn;
        Me.info.currentBubbleBox = request.Id;
    }

    /// <summary>Names and messages come back as they may be shown.</summary>
    public HttpResponseCheckingText Check(HttpRequestCheckingText request)
    {
        string text = Clean(request.data ?? "");
        // A name is refused when masking changes it, and so is a missing one, since null differs
        // from "". Other texts come back masked.
        if (request.type == (int)TextType.NAME && text != request.data) throw new Refusal(Problem.NameUnfit);
        return new() { data = text, authKey = Me.key, bubbleID = Me.info.currentBubbleBox };
    }

    public override IEnumerable<ModuleState> States() => Me.isNameTaken ? [new(ModuleType.QQNAME_OCCUPIED, 1)] : [];

    /// <summary>Nobody invites a seasoned player to take a name.</summary>
    public override void AddSampleData()
    {
        Me.storage[LocalResources.GuideTable.Get(ChangeAccountNameButton.IS_OLD_Player).FlagName] = "1";
        Me.isNameTaken = false;
    }

    internal static string Clean(string text)
    {
        // Words are masked one after another, each by as many stars as it has characters, so the
        // length stays the same. Empty rows are skipped because Replace throws on an empty search
        // text.
        foreach (SensitiveWordInfo word in LocalResources.SensitiveWordTable)
            if (!string.IsNullOrEmpty(word.Name)) text = text.Replace(word.Name, new string('*', word.Name.Length));
        return text;
    }
}
