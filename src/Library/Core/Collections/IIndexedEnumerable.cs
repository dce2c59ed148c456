namespace Lu;

/// <summary>A sequence whose elements can be read by position, in the same order.</summary>
public interface IIndexedEnumerable<out T> : IReadOnlyList<T>;
