using System.Data.Common;

namespace Fletchwise.Server.Door;

/// <summary>Somebody wants more than there is for him. He may come again later.</summary>
/// <param name="isFull">it's nothing that he did: there is no room for anybody</param>
internal sealed class TurnedAwayException(string reason, bool isFull = false) : Exception(reason)
{
    public bool IsFull => isFull;

    /// <summary>Nobody can be served without the records, as while their disk is full.</summary>
    public static TurnedAwayException Without(DbException records) => new($"The records fail: {records.Message}", isFull: true);
}
