/*
 * Lists a player's titles and changes which one is worn or on show. The worn title is a public
 * parameter, while those on show fill the fixed places of showTitleIds; 0 means none in both. Use
 * handles all four request types, and checks ownership before it writes either.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Titles that players wear and show in their space.</summary>
sealed class Titles : Service
{
    const int c_Wear = 0, c_TakeOff = 1, c_Show = 2, c_Hide = 3;

    /// <summary>Four titles, of which one is worn, two are on show, and one lasts three more days.</summary>
    public override void AddSampleData()
    {
        int[] ids = [.. LocalResources.TitleConfigsTable.Select(static row => row.Id)];
        Me.info.titles = [new() { id = ids[0] }, new() { id = ids[1] }, new() { id = ids[2] },
            new() { id = ids[^1], expiredTS = UtcTimeStamp.LocalNow() + 3 * UtcTimeStamp.DAYSECOND }];
        (Me.info.showTitleIds, Me.news.newTitles) = ([ids[0], ids[1], 0], []);
        Me.SetParam(PublicParamType.UseTitle, ids[1]);
    }

    /// <summary>
    /// Answers for the player named in the request, who may be someone other than the caller.
    /// </summary>
    public HttpResponseTitleInfos Owned(HttpRequestGetTitleInfos request) => new() { titles = World.Info(request.requestRoleID).titles };

    public void Use(HttpRequestUseTitle request)
    {
        // Taking off and hiding ignore the id sent and write 0, which also passes the ownership
        // check.
        int id = request.type is c_Wear or c_Show ? request.id : 0;
        // A title with no time left counts as not owned.
        if (id != 0 && !Array.Exists(Me.info.titles, title => title.id == id && title.expiredTimeLeft != 0)) throw new Refusal(Problem.NotEnoughItems);
        if (request.type is c_Wear or c_TakeOff) Me.SetParam(PublicParamType.UseTitle, id);
        else if (request.type is c_Show or c_Hide && request.index >= 0 && request.index < Me.info.showTitleIds.Length)
            Me.info.showTitleIds[request.index] = id;
        else throw new Refusal(Problem.Unreadable);
    }
}
