using GameMessages;

namespace Backend;

/// <summary>Ways to find somebody to follow: by name, by recommendation and by fate.</summary>
sealed class Strangers : Service
{
    const int c_MostFound = 30, c_Recommended = 10, c_Fated = 8, c_Stars = 0;

    /// <summary>A seasoned player has a match behind them.</summary>
    public override void AddSampleData() => Me.met = [.. Unknown().Take(c_Recommended)];

    /// <summary>By a part of the name or by the whole id.</summary>
    public HttpResponseSearchAccount Search(HttpRequestSearchAccount request)
    {
        string text = request.searchAccountName?.Trim() ?? "";
        IEnumerable<(uint RoleID, string Name)> everybody = World.Players.Select(static player => (player.roleID, player.info.publicInfo.name))
            .Concat(People.RoleIDs.Select(roleID => (roleID, World.People[roleID].publicInfo.name)));
        return Found(text == "" ? [] : everybody.Where(player => $"{player.RoleID}" == text || player.Name.Contains(text, StringComparison.OrdinalIgnoreCase))
            .OrderBy(static player => player.Name.Length).Select(static player => player.RoleID).Take(c_MostFound));
    }

    /// <summary>Ten at a time, and after the last the first again. Those from the last match begin.</summary>
    public HttpResponseSearchAccount Recommend(HttpRequestRecommendFriend request)
    {
        uint[] all = [.. Me.met.Except(Me.follows).Union(Unknown())];
        if (request.others) Me.seenStrangers += c_Recommended;
        if (Me.seenStrangers >= all.Length) Me.seenStrangers = 0;
        return Found(all.Skip(Me.seenStrangers).Take(c_Recommended));
    }

    /// <summary>The stars are the best at something; the others have something in common with the player. Filter 1 asks for boys, 2 for girls.</summary>
    public HttpResponseFateDetails Fate(HttpRequestFateDetails request)
    {
        bool stars = request.fateType == c_Stars;
        IEnumerable<uint> all = stars ? People.RoleIDs : Unknown().OrderByDescending(IsNeighbour);
        uint[] fated = [.. all.Where(roleID => request.filterType == 0 || World.People[roleID].publicInfo.sex == request.filterType - 1).Take(c_Fated)];
        HttpResponsePhotoList[] albums = Array.ConvertAll(fated, roleID => Photos.Fill(World, new HttpResponsePhotoList(), roleID));
        return new()
        {
            roleIDs = fated, players = Array.ConvertAll(fated, World.Public),
            types = Array.ConvertAll(fated, roleID =>
                stars ? (RecommendType)(roleID % 3) : IsNeighbour(roleID) ? RecommendType.IdenticalCity : RecommendType.TeamWarFriend),
            fullPhotos = Array.ConvertAll(albums, static album => album.fullURL.FirstOrDefault() ?? ""),
            photoId = Array.ConvertAll(albums, static album => album.id.FirstOrDefault()),
            praisedTimes = Array.ConvertAll(albums, static album => album.praisedTimes.FirstOrDefault()),
            isPraised = Array.ConvertAll(albums, static album => album.isPraised.FirstOrDefault()),
        };
    }

    HttpResponseSearchAccount Found(IEnumerable<uint> players)
    {
        uint[] found = [.. players];
        int[] status = Array.ConvertAll(found, roleID => (int)World.Presence.Status(roleID));
        return new()
        {
            roleID = found, publicInfos = Array.ConvertAll(found, World.Public), status = status, lastestStatus = status,
            gameMode = Array.ConvertAll(found, World.Presence.Mode),
            actions = Array.ConvertAll(found, roleID => Me.MomentsWith(roleID).FirstOrDefault() ?? new()),
        };
    }

    bool IsNeighbour(uint person) => World.People[person].publicInfo.area == Me.info.publicInfo.area;

    /// <summary>Whom the player doesn't follow, in another order every day.</summary>
    IEnumerable<uint> Unknown() => People.RoleIDs.Except(Me.follows).OrderBy(static roleID => People.Trait(roleID, $"stranger {Calendar.Midnight}", 1000));
}
